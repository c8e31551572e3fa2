/*
 * Handles mouse, keyboard and Tab for controls, and builds a switch and a slider on top of that.
 * In each frame Widget::Update turns the input into calls of Press, Drag and Type, and calls
 * ShowFocus once the keyboard has come or gone. Enabled widgets stand in one shared list, which
 * finds the one with the keyboard and gives Tab its order. The switch and the slider create their
 * pictures and hit box in Awake; their setters store the value, move the pictures in Refresh and
 * then send changed.
 */
#include "engine/controls/widgets.h"

#include "engine/base/clock.h"
#include "engine/drawing/camera.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"

#include <algorithm>

COMPONENT(KitUiItem).field("on", &KitUiItem::on).field("changed", &KitUiItem::changed).order(Order::Button);

COMPONENT(KitSlider)
    .field("value", &KitSlider::value)
    .field("length", &KitSlider::length)
    .field("upright", &KitSlider::upright)
    .field("scrolls", &KitSlider::scrolls)
    .field("changed", &KitSlider::changed)
    .order(Order::Button);

namespace {

constexpr float thickness = 16, knobSize = 28, keyStep = 0.05f;
constexpr float barBorder = 15.9f; // the ends of a bar are half circles

std::vector<Widget*> shownWidgets; // Tab goes through them in this order
int frameOfTab = -1;

} // namespace

// Null if nobody has the keyboard, or if something other than an enabled widget has it.
Ref<Widget> Widget::WithKeyboard() {
    const auto found = std::ranges::find_if(shownWidgets, &Widget::HasFocus);
    return found == shownWidgets.end() ? nullptr : *found;
}

bool Widget::HasFocus() const {
    return Input::HasKeyboard(this);
}
void Widget::Focus() {
    if (gameObject->IsActive()) Input::TakeKeyboard(this, UsesReturn());
}
void Widget::Unfocus() {
    Input::LeaveKeyboard(this);
}

void Widget::OnEnable() {
    shownWidgets.push_back(this);
}
void Widget::OnDisable() {
    // The list holds plain pointers, so a widget has to leave it here. Otherwise WithKeyboard and
    // HearTab would go on using it.
    std::erase(shownWidgets, this);
    Unfocus();
    pressed = false;
}

Vector2 Widget::Pointer() const {
    Vector3 place = Camera::For(gameObject)->ScreenToWorld(Input::PointerPosition());
    // The point is moved to the depth of the widget before the conversion, so that the camera's
    // depth has no influence on a turned widget.
    place.z = gameObject->transform.Position().z;
    Vector3 local = gameObject->transform.ToLocal(place);
    return {local.x, local.y};
}

bool Widget::IsUnderPointer() const {
    Physics::Hit hit = Physics::Under(Input::PointerPosition());
    return hit && hit.collider->gameObject == gameObject;
}

// Moves the keyboard from one widget to the next, once in a frame.
void Widget::HearTab(bool back) {
    const Ref<Widget> from = WithKeyboard();
    // Every widget sees the same Tab in its Update. Without the frame number, the widget that has
    // just got the keyboard could pass it on again. Tab also does nothing while something other
    // than a widget is typed into.
    if (frameOfTab == Time::FrameNumber() || (Input::IsTyping() && !from)) return;
    frameOfTab = Time::FrameNumber();
    std::vector<Widget*> all = shownWidgets;
    std::erase_if(all, [](Widget* each) { return hearsKeys && !hearsKeys(each->gameObject); });
    if (back) std::ranges::reverse(all);
    const auto at = std::ranges::find(all, from.Try());
    // Begins at the front if no listed widget has the keyboard, and also after the last one. Going
    // back from A in A, B, C, the reversed list is C, B, A, and A is followed by C.
    if (!all.empty()) (at == all.end() || at + 1 == all.end() ? all.front() : *(at + 1))->Focus();
}

void Widget::Update() {
    if (Input::MousePressed()) {
        pressed = IsUnderPointer();
        if (pressed)
            Press(Pointer());
        else
            Unfocus();
    }
    // In the frame of a press both Press and Drag run. Drag then repeats until the button is up,
    // even if the pointer leaves the widget.
    if (!Input::MouseHeld()) pressed = false;
    if (pressed) Drag(Pointer());

    // A message of a widget may open a panel, and then the other keys are used up.
    for (int i = 0; i < Input::TypedKeys().Count(); ++i) {
        // A copy, and the count is read again each time, because handling a key can change the
        // list.
        const TypedKey key = Input::TypedKeys()[i];
        if (key.key == "Tab")
            HearTab(key.shift);
        else if (HasFocus())
            Type(key);
    }
    // Compared here rather than in Focus and Unfocus, so the picture is right whichever way the
    // keyboard came or went.
    if (HasFocus() != focusShown) {
        focusShown = !focusShown;
        ShowFocus(focusShown);
    }
}

Ref<StretchedSprite> Widget::AddPicture(const std::string& name, const std::string& sprite, Vector2 size,
                                        float border) {
    Ref<GameObject> part = CreateObject(name);
    part->SetLayer(gameObject->Layer());
    part->transform.SetParent(&gameObject->transform);
    part->transform.SetLocalRotation({});
    part->transform.SetLocalScale({1, 1, 1});
    // Each part is a little in front of the one before.
    part->transform.SetLocalPosition({0, 0, -0.01f * static_cast<float>(gameObject->transform.ChildCount())});
    auto picture = part->AddComponent<StretchedSprite>();
    picture->Show(sprite, size, border);
    return picture;
}

void Widget::SetHitSize(Vector2 size) {
    auto box = gameObject->GetComponent<BoxCollider>();
    // The box has to be on this very object, since IsUnderPointer compares the object that was
    // hit.
    if (!box) box = gameObject->AddComponent<BoxCollider>();
    box->size = {size.x, size.y, 0.2f};
}

// The switch

void KitUiItem::Awake() {
    track = AddPicture("Track", "widgets/track", {56, 30}, barBorder);
    knob = AddPicture("Knob", "widgets/knob", {26, 26}, 0);
    SetHitSize({64, 40});
    Refresh();
}

void KitUiItem::SetOn(bool value) {
    on = value;
    Refresh();
    changed.Send(on);
}

void KitUiItem::Type(const TypedKey& key) {
    if (key.key == "Space" || key.IsReturn()) SetOn(!on);
    if (key.IsArrow()) Unfocus();
}

void KitUiItem::ShowFocus(bool) {
    Refresh();
}

void KitUiItem::Refresh() {
    // SetOn can be called before Awake has made the pictures. The value is then kept, and Awake
    // shows it.
    if (!track) return;
    track->Show(std::string(on ? "widgets/filled" : "widgets/track") + (HasFocus() ? "-chosen" : ""),
                {56, 30}, barBorder);
    Vector3 place = knob->gameObject->transform.LocalPosition();
    // The knob is 26 wide, so at 13 it ends at 26, which leaves 2 to the end of the track at 28.
    knob->gameObject->transform.SetLocalPosition({on ? 13.0f : -13.0f, 0, place.z});
}

// The slider

void KitSlider::Awake() {
    Vector2 size = upright ? Vector2{thickness, length} : Vector2{length, thickness};
    track = AddPicture("Track", "widgets/track", size, barBorder);
    if (!scrolls) fill = AddPicture("Fill", "widgets/filled", size, barBorder);
    knob = AddPicture("Knob", scrolls ? "widgets/filled" : "widgets/knob", {knobSize, knobSize},
                      scrolls ? barBorder : 0);
    SetHitSize(upright ? Vector2{knobSize + 8, length + 8} : Vector2{length + 8, knobSize + 8});
    value = Clamp01(value);
    Refresh();
}

void KitSlider::SetValue(float newValue) {
    value = Clamp01(newValue);
    Refresh();
    // The list is told only if it differs, so a list that already has this value does not send its
    // own changed again.
    if (scrolls && scrolls->Value() != value) scrolls->SetValue(value);
    changed.Send(value);
}

void KitSlider::Update() {
    Widget::Update();
    if (!scrolls) return;
    // The list has the last word, since it can also be moved by wheel, keys or dragging.
    value = scrolls->Value();
    Refresh();
}

float KitSlider::Along(Vector2 place) const {
    // The distance that the middle of the knob can travel. With length 200 and a knob of 28 it is
    // 172, and x 43 gives (43 + 86) / 172 = 0.75. The minimum of 1 prevents a division by zero.
    float room = std::max(length - knobLength, 1.0f);
    return ((upright ? -place.y : place.x) + room / 2) / room;
}

void KitSlider::Press(Vector2 place) {
    // The knob stays under the pointer. If the press was beside it, the knob jumps there.
    grabbedAt = value - Along(place);
    // The difference of the values is turned back into pixels here. With a knob of 28, up to 14
    // from its middle counts as a press on it.
    if (std::abs(grabbedAt) * std::max(length - knobLength, 1.0f) > knobLength / 2) grabbedAt = 0;
}

void KitSlider::Drag(Vector2 place) {
    float wanted = Clamp01(Along(place) + grabbedAt);
    // Drag runs in each frame while the button is held. Only a real change is sent.
    if (wanted != value) SetValue(wanted);
}

void KitSlider::Type(const TypedKey& key) {
    const bool less = key.key == (upright ? "Up" : "Left"), more = key.key == (upright ? "Down" : "Right");
    if (less || more)
        SetValue(value + (more ? keyStep : -keyStep));
    else if (key.IsArrow())
        Unfocus();
    if (key.key == "Home") SetValue(0);
    if (key.key == "End") SetValue(1);
}

void KitSlider::ShowFocus(bool focused) {
    track->Show(focused ? "widgets/track-chosen" : "widgets/track", track->size, barBorder);
    if (fill) fill->Show(focused ? "widgets/filled-chosen" : "widgets/filled", fill->size, barBorder);
}

void KitSlider::Refresh() {
    if (!knob) return;
    // A scrollbar's knob shows how much of the list is visible. It is hidden if that is everything.
    knobLength = scrolls ? std::max(length * scrolls->VisiblePart(), knobSize) : knobSize;
    for (const Ref<StretchedSprite>& picture : {track, knob}) {
        picture->gameObject->SetActive(!scrolls || scrolls->VisiblePart() < 1);
    }
    if (scrolls) knob->SetSize(upright ? Vector2{thickness, knobLength} : Vector2{knobLength, thickness});
    // The middle of the knob stays half a knob away from both ends: with 200 and 28, the values 0
    // and 1 give -86 and 86.
    float from = -length / 2, at = (value - 0.5f) * (length - knobLength);
    auto put = [this](const Ref<StretchedSprite>& picture, float along) {
        Transform& transform = picture->gameObject->transform;
        float z = transform.LocalPosition().z;
        transform.SetLocalPosition(upright ? Vector3{0, -along, z} : Vector3{along, 0, z});
    };
    put(knob, at);
    if (!fill) return;
    // The filled part reaches from the beginning of the bar to the middle of the knob, which
    // covers its end. At value 0 it is still half a knob long.
    float filled = at - from;
    fill->SetSize(upright ? Vector2{thickness, filled} : Vector2{filled, thickness});
    put(fill, from + filled / 2);
}
