// The text field of widgets.h.
#include "engine/base/clock.h"
#include "engine/controls/widgets.h"
#include "engine/drawing/clip_area.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"

#include <cmath>

COMPONENT(KitTextInput)
    .field("text", &KitTextInput::text)
    .field("hint", &KitTextInput::hint)
    .field("width", &KitTextInput::width)
    .field("maximumLength", &KitTextInput::maximumLength)
    .field("password", &KitTextInput::password)
    .field("changed", &KitTextInput::changed)
    .message("StartTyping", &KitTextInput::StartTyping)
    .order(Order::Button);

namespace {

constexpr float height = 36, padding = 12, letterSize = 18;
constexpr float border = 12;
constexpr double doubleClickTime = 0.35;
const Color ink = {0.18f, 0.145f, 0.263f, 1}, faint = {0.18f, 0.145f, 0.263f, 0.75f};

// Measures with the label's own function and letter size, so that the cursor and selection fit the
// drawn letters.
float WidthOf(const std::string& text) {
    return KitTextLabel::Measure(text, letterSize).x;
}

} // namespace

void KitTextInput::Awake() {
    frame = AddPicture("Frame", "widgets/field", {width, height}, border);
    Ref<GameObject> inside = CreateObject("Inside");
    inside->SetLayer(gameObject->Layer());
    inside->transform.SetParent(&gameObject->transform);
    // The origin is at the left inner edge of the field, where the editor's x begins. Its
    // positions can be used here without conversion.
    inside->transform.SetLocalPosition({-width / 2 + padding, 0, -0.02f});
    // Reaches 1 to the left of the text and 2 to the right, so that a cursor at the very end is
    // not cut.
    inside->AddComponent<ClipArea>()->area = {-1, -height / 2, width - 2 * padding + 3, height};

    selection = AddPicture("Selection", "widgets/plain", {1, 1}, 0);
    selection->SetColor({0.36f, 0.76f, 0.95f, 0.6f});
    cursor = AddPicture("Cursor", "widgets/plain", {2, letterSize + 4}, 0);
    cursor->SetColor(ink);
    Ref<GameObject> letters = CreateObject("Letters");
    letters->SetLayer(gameObject->Layer());
    label = letters->AddComponent<KitTextLabel>();
    label->SetAnchor(TextAnchor::MiddleLeft);
    label->SetSize(letterSize);
    // The order decides the depth, since the child count grows with each part: the selection is
    // behind the letters, the cursor in front of them.
    for (const Ref<GameObject>& part : {Ref(selection->gameObject), letters, Ref(cursor->gameObject)}) {
        part->transform.SetParent(inside);
        part->transform.SetLocalPosition({0, 0, -0.01f * static_cast<float>(inside->transform.ChildCount())});
    }
    SetHitSize({width, height});
    // The limits come before SetText, which cuts the text to them. The field then takes over what
    // is left.
    editor.maximumLength = maximumLength;
    editor.password = password;
    editor.SetText(text);
    text = editor.Text();
    Refresh();
}

void KitTextInput::SetText(const std::string& newText) {
    editor.maximumLength = maximumLength;
    editor.SetText(newText);
    text = editor.Text();
    Refresh();
    changed.Send(text);
}

void KitTextInput::Focus() {
    Widget::Focus();
    editor.SelectAll();
}

void KitTextInput::StartTyping() {
    if (!HasFocus()) Focus();
}

int KitTextInput::PlaceUnder(Vector2 place) {
    // Moves the origin from the middle of the field to its inner edge: with a width of 200, -80
    // becomes -80 + 100 - 12 = 8. The height does not matter for a single line. The layout is the
    // one from the last Refresh.
    return editor.PlaceAt({place.x + width / 2 - padding, 0}, layout, height, WidthOf);
}

void KitTextInput::Press(Vector2 place) {
    const int at = PlaceUnder(place);
    if (!HasFocus())
        Focus(); // typing replaces the old text
    else if (Time::RealSeconds() - pressedTime < doubleClickTime && pressedTime >= 0)
        editor.SelectWord(at);
    else
        editor.PlaceCursor(at, false);
    // Set only after the comparison above, which needs the time of the previous press. A negative
    // time counts as no press.
    pressedTime = Time::RealSeconds();
}

void KitTextInput::Drag(Vector2 place) {
    // The pointer may move a little between the two clicks.
    if (Time::RealSeconds() - pressedTime > 0.2) editor.PlaceCursor(PlaceUnder(place), true);
}

void KitTextInput::Update() {
    Widget::Update();
    if (!HasFocus()) return;
    // The text is taken over before the loop below can give up the keyboard, so letters typed in
    // the same frame as Escape are kept.
    if (editor.Type(Input::TypedKeys())) {
        text = editor.Text();
        changed.Send(text);
    }
    for (const TypedKey& key : Input::TypedKeys()) {
        if (key.key == "Escape" || key.key == "Up" || key.key == "Down") Unfocus();
    }
    // Needed in each frame with the keyboard, because the cursor blinks.
    Refresh();
}

void KitTextInput::ShowFocus(bool focused) {
    frame->Show(focused ? "widgets/field-chosen" : "widgets/field", {width, height}, border);
    // Without the keyboard, Update returns before its own Refresh. This call hides the cursor and
    // brings back the hint.
    Refresh();
}

void KitTextInput::Refresh() {
    if (!label) return; // not shown yet
    // The layout is kept, because PlaceUnder needs it for the next press.
    layout = editor.Arrange({width - 2 * padding, height}, height, WidthOf);
    bool showsHint = text.empty() && !HasFocus();
    label->SetText(showsHint ? hint : layout.lines[0].shown);
    label->SetColor(showsHint ? faint : ink);
    label->Commit();
    auto put = [](const Ref<StretchedSprite>& picture, const Rect& rect) {
        float z = picture->gameObject->transform.LocalPosition().z;
        // A rectangle gives its left edge, but a picture is placed by its middle: x 40 with width
        // 2 goes to 41.
        picture->gameObject->transform.SetLocalPosition({rect.x + rect.width / 2, 0, z});
        picture->SetSize({rect.width, letterSize + 4});
    };
    float z = label->gameObject->transform.LocalPosition().z;
    label->gameObject->transform.SetLocalPosition({showsHint ? 0 : layout.lines[0].x, 0, z});
    // Visible for the first 0.6 of each second.
    bool blinksOn = std::fmod(Time::RealSeconds(), 1.0) < 0.6;
    put(cursor, HasFocus() && blinksOn ? layout.cursor : Rect{});
    put(selection, HasFocus() && !layout.selection.empty() ? layout.selection[0] : Rect{});
}
