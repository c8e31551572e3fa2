#include "ui/key_cursor.h"

#include "audio/audio_kit.h"
#include "engine/base/clock.h"
#include "engine/controls/arrow_way.h"
#include "engine/controls/widgets.h"
#include "engine/drawing/stretched_sprite.h"
#include "engine/input/input.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"
#include "ui/kit_button.h"
#include "ui/panels.h"
#include "ui/scene_parts.h"

#include <algorithm>
#include <cmath>
#include <functional>

COMPONENT(KeyCursor).field("begin", &KeyCursor::begin).field("onPanelsOnly", &KeyCursor::onPanelsOnly);

namespace {

Rect PlaceOf(const GameObject& object) {
    const Ref<BoxCollider> collider = object.GetComponent<BoxCollider>();
    const BoxCollider::Box box = collider ? collider->CurrentBox() : BoxCollider::Box{};
    const Vector3 corner = object.transform.ToWorld(box.center - box.size / 2);
    const Vector3 opposite = object.transform.ToWorld(box.center + box.size / 2);
    return {corner.x, corner.y, opposite.x - corner.x, opposite.y - corner.y};
}

Vector2 Middle(const Rect& place) {
    return {place.x + place.width / 2, place.y + place.height / 2};
}

// The list that contains the object; null: none.
Ref<KitScrollableArea> ListAround(const Ref<GameObject>& object) {
    for (Ref<Transform> each = object ? &object->transform : nullptr; each; each = each->Parent()) {
        if (auto list = each->gameObject->GetComponent<KitScrollableArea>()) return list;
    }
    return nullptr;
}

bool IsThere(const KitButton& button) {
    return button.IsEnabled() && button.gameObject->IsActive() && Panels::HearsKeys(button.gameObject);
}

// All visible buttons, and all buttons of `list`, which scrolls to the one that is reached.
List<Ref<KitButton>> Buttons(const Ref<KitScrollableArea>& list = nullptr) {
    List<Ref<KitButton>> buttons;
    FindComponentWhere([&](Component& component) {
        const Ref<KitButton> each = dynamic_cast<KitButton*>(&component);
        if (!each || !each->pointer.camera || !IsThere(*each)) return false;
        const Vector3 place = each->gameObject->transform.Position();
        if ((list && ListAround(each->gameObject) == list) ||
            each->pointer.IsInSight(each->pointer.camera->WorldToScreen(place)))
            buttons.Add(each);
        return false;
    });
    return buttons;
}

Ref<KitButton> Nearest(const List<Ref<KitButton>>& buttons,
                       const std::function<float(const Rect&)>& distance) {
    Ref<KitButton> nearest;
    float least = INFINITY;
    for (const Ref<KitButton>& each : buttons) {
        const float itsDistance = distance(PlaceOf(*each->gameObject));
        if (itsDistance >= least) continue;
        least = itsDistance;
        nearest = each;
    }
    return nearest;
}

Ref<KitButton> NearestTo(Vector2 place, const List<Ref<KitButton>>& buttons) {
    return Nearest(buttons, [&](const Rect& each) { return (Middle(each) - place).Length(); });
}

Ref<KitButton> MainButton(const List<Ref<KitButton>>& buttons) {
    const auto hearsReturn = [](const Ref<KitButton>& each) {
        return each->key == "submit" || each->key == "act" || each->key == "next-page";
    };
    const auto found = std::ranges::find_if(buttons, hearsReturn);
    return found == buttons.end() ? nullptr : *found;
}

// Leaves out the buttons beside the close button, where the cursor should not start. Returns all if there are
// no others.
List<Ref<KitButton>> ApartFromClosing(const List<Ref<KitButton>>& buttons) {
    const auto closes = std::ranges::find_if(buttons, [](const Ref<KitButton>& each) {
        const auto panelButton = each->gameObject->GetComponent<PanelButton>();
        return panelButton && panelButton->does == PanelButton::Does::Close;
    });
    List<Ref<KitButton>> others;
    for (const Ref<KitButton>& each : buttons) {
        constexpr float row = 5;
        const auto height = [](const Ref<KitButton>& button) {
            return Middle(PlaceOf(*button->gameObject)).y;
        };
        if (closes != buttons.end() && std::abs(height(each) - height(*closes)) > row) others.Add(each);
    }
    return others.empty() ? buttons : others;
}

Ref<KitButton> UpperLeft(const List<Ref<KitButton>>& buttons) {
    Vector2 corner = {INFINITY, -INFINITY};
    for (const Ref<KitButton>& each : buttons) {
        const Rect place = PlaceOf(*each->gameObject);
        corner = {std::min(corner.x, place.x), std::max(corner.y, place.y + place.height)};
    }
    return Nearest(buttons, [&](const Rect& each) {
        return (Vector2{each.x, each.y + each.height} - corner).Length();
    });
}

} // namespace

Ref<KitButton> KeyCursor::Button() {
    return inUse ? inUse->button : nullptr;
}

void KeyCursor::FollowTo(const Ref<GameObject>& button) {
    const Ref<KeyCursor> cursor = inUse ? inUse : FindComponent<KeyCursor>();
    if (cursor && !Input::MouseReleased()) cursor->Reach(button->GetComponent<KitButton>());
}

int KeyCursor::RowReached(const List<Ref<GameObject>>& rows) {
    const Ref<KitButton> at = Button();
    for (int i = 0; at && i < rows.Count(); ++i) {
        if (at->gameObject == rows[i].Try()) return i;
    }
    return -1;
}

void KeyCursor::Awake() {
    mark = gameObject->transform.FindChild("KeyMark");
}

void KeyCursor::Update() {
    if (onPanelsOnly && !Panels::AnyOpen()) return Leave();
    FollowButton();
    if (Input::IsTyping())
        MakeWay();
    else if (!IsSceneLoading())
        HearKeys();
    PutMark();
}

// Only one control is marked. While a widget has the keyboard, it is the widget, and the arrows go on from
// it.
void KeyCursor::MakeWay() {
    button = nullptr;
    if (const Ref<Widget> widget = Widget::WithKeyboard()) GoOnFrom(widget->gameObject);
}

void KeyCursor::HearKeys() {
    static const std::map<std::string, Vector2> arrows = {
        {"Left", {-1, 0}}, {"Right", {1, 0}}, {"Up", {0, 1}}, {"Down", {0, -1}}};
    // A button that is moved sideways may open a panel, and then the other keys are used up.
    for (int i = 0; i < Input::TypedKeys().Count(); ++i) {
        if (const auto arrow = arrows.find(Input::TypedKeys()[i].key); arrow != arrows.end())
            Move(arrow->second);
    }
    // Return without a selected or main button selects the first one.
    if (!button && Input::Pressed("submit") && !MainButton(Buttons())) Reach(First());
}

void KeyCursor::FollowButton() {
    if (inUse && (Input::PointerPosition() - pointer).Length() > 2) Leave();
    const bool isLost = button && !IsThere(*button);
    if (isLost) button = nullptr;
    if (isLost || panel != Panels::Number()) {
        lostFrame = Time::FrameNumber();
        lostAt = Time::Now();
    }
    panel = Panels::Number();
    // A known panel needs two frames to make its buttons, and a new one some time to stop moving.
    constexpr int framesToMake = 2;
    constexpr float secondsToMove = 0.24f;
    const bool isKnown = places.contains(Panels::Number());
    const bool isReady =
        Time::FrameNumber() >= lostFrame + framesToMake && (isKnown || Time::Now() - lostAt > secondsToMove);
    if (lostFrame < 0 || !isReady) return;
    lostFrame = -1;
    if (inUse && !button) Reach(InPlaceOfTheLost());
}

// On a new panel the cursor goes to the first button. On a known one it goes only to a button at the place of
// the lost one, because the player has chosen no other.
Ref<KitButton> KeyCursor::InPlaceOfTheLost() const {
    const auto known = places.find(Panels::Number());
    if (known == places.end()) return First();
    const Ref<KitButton> next = NearestTo(Middle(known->second), Buttons());
    constexpr float same = 8;
    const bool isThere = next && (Middle(PlaceOf(*next->gameObject)) - Middle(known->second)).Length() < same;
    return isThere ? next : nullptr;
}

Ref<KitButton> KeyCursor::First() const {
    const List<Ref<KitButton>> buttons = Buttons();
    if (begin && Panels::HearsKeys(begin)) {
        List<Ref<KitButton>> within;
        for (const Ref<KitButton>& each : begin->GetComponentsInChildren<KitButton>()) {
            if (std::ranges::find(buttons, each) != buttons.end()) within.Add(each);
        }
        if (const Ref<KitButton> first = UpperLeft(within)) return first;
    }
    const Ref<KitButton> main = MainButton(buttons);
    return main ? main : UpperLeft(ApartFromClosing(buttons));
}

void KeyCursor::Move(Vector2 direction) {
    const bool goesOn = !button && reached && reached->IsActive() && Panels::HearsKeys(reached);
    const Ref<GameObject> at = button ? button->gameObject : goesOn ? reached : nullptr;
    const List<Ref<KitButton>> buttons = Buttons(ListAround(at));
    // Arrows that turn pages do only that.
    const auto hears = [](const Ref<KitButton>& each) {
        return !each->key.empty() && Input::Pressed(each->key);
    };
    if (std::ranges::any_of(buttons, hears)) return;
    if (button && button->sideways && direction.y == 0)
        return button->sideways.Send(static_cast<int>(direction.x));

    const auto known = places.find(Panels::Number());
    Ref<KitButton> next;
    if (at || (inUse && known != places.end())) {
        const Rect from = at ? PlaceOf(*at) : known->second;
        next = Nearest(buttons, [&](const Rect& each) { return ArrowWay(from, each, direction); });
    } else {
        next = known == places.end() ? First() : NearestTo(Middle(known->second), buttons);
    }
    // The opposite arrow returns to the previous button, even if another one is nearer.
    const bool leadsBack = button && cameBy == Vector2{} - direction && cameFrom && IsThere(*cameFrom);
    if (leadsBack) next = cameFrom;
    if (!next) return;
    AudioKit::Play("select");
    cameFrom = button;
    cameBy = direction;
    Reach(next);
}

void KeyCursor::Reach(const Ref<KitButton>& next) {
    if (!next) return;
    inUse = this;
    button = next;
    pointer = Input::PointerPosition();
    if (const auto list = ListAround(button->gameObject))
        list->Reveal(button->gameObject->transform.Position());
    places[Panels::Number()] = PlaceOf(*button->gameObject);
}

void KeyCursor::PutMark() {
    Show(mark, static_cast<bool>(button));
    if (!button || !mark) return;
    constexpr float edge = 12;
    const Rect place = PlaceOf(*button->gameObject);
    const Vector2 middle = Middle(place);
    mark->SetLayer(button->gameObject->Layer());
    mark->transform.SetPosition({middle.x, middle.y, button->gameObject->transform.Position().z - 0.5f});
    mark->GetComponent<StretchedSprite>()->size = {place.width + edge, place.height + edge};
}

void KeyCursor::Leave() {
    button = nullptr;
    inUse = nullptr;
    Show(mark, false);
}
