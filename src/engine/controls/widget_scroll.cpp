// The scrolling list of widgets.h.
#include "engine/controls/widgets.h"
#include "engine/drawing/clip_area.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"

#include <algorithm>
#include <cmath>

COMPONENT(KitScrollableArea)
    .field("value", &KitScrollableArea::value)
    .field("contentLength", &KitScrollableArea::contentLength)
    .field("size", &KitScrollableArea::size)
    .field("sideways", &KitScrollableArea::sideways)
    .field("changed", &KitScrollableArea::changed)
    .order(Order::Button);

namespace {

constexpr float wheelStep = 80, keyStep = 40; // game pixels

// Shared by all lists, so that LetsThrough can ask about any object without knowing its list.
Ref<KitScrollableArea> dragged; // only one at a time

// An object also counts as below itself, so a hit on the list's own collider belongs to the list.
bool IsBelow(const GameObject& object, const GameObject& ancestor) {
    for (const Transform* place = &object.transform; place; place = place->Parent().Try()) {
        if (place->gameObject == &ancestor) return true;
    }
    return false;
}

} // namespace

void KitScrollableArea::Awake() {
    content = gameObject->transform.FindChild("Content");
    // A child with this name that is already there is kept, with its own depth.
    if (!content) {
        content = CreateObject("Content");
        content->SetLayer(gameObject->Layer());
        content->transform.SetParent(&gameObject->transform);
        content->transform.SetLocalPosition({0, 0, -0.1f});
    }
    SetHitSize(size);
    // The collider is behind all rows, so that the rows receive presses first.
    gameObject->GetComponent<BoxCollider>()->center.z = 1;
    gameObject->AddComponent<ClipArea>()->area = {-size.x / 2, -size.y / 2, size.x, size.y};
    value = Clamp01(value);
    Refresh();
}

// The distance that the content can move, in game pixels. It is 0 if everything fits, so callers
// have to check before they divide by it.
float KitScrollableArea::Room() const {
    return std::max(contentLength - (sideways ? size.x : size.y), 0.0f);
}

float KitScrollableArea::VisiblePart() const {
    return contentLength > 0 ? Clamp01((sideways ? size.x : size.y) / contentLength) : 1;
}

void KitScrollableArea::SetValue(float newValue) {
    value = Clamp01(newValue);
    Refresh();
    changed.Send(value);
}

void KitScrollableArea::SetContentLength(float newLength) {
    // Keeps the shown place in pixels, not the value. In a list 400 long, content growing from
    // 1000 to 1600 at value 0.5 stays at 300, which is now 300 / 1200 = 0.25. Nothing is sent
    // through changed.
    float shownFrom = value * Room();
    contentLength = std::max(newLength, 0.0f);
    value = Room() > 0 ? Clamp01(shownFrom / Room()) : 0;
    Refresh();
}

void KitScrollableArea::Refresh() {
    if (!content) return;
    float moved = std::round(value * Room());
    float z = content->transform.LocalPosition().z;
    // The content's origin is at the upper left corner of the area at value 0. From there it moves
    // up, or to the left if the list is sideways.
    content->transform.SetLocalPosition(
        {-size.x / 2 - (sideways ? moved : 0), size.y / 2 + (sideways ? 0 : moved), z});
}

void KitScrollableArea::MoveBy(float distance) {
    // Update calls this in each frame. Without the check for 0, changed would be sent all the
    // time.
    if (Room() > 0 && distance != 0) SetValue(value + distance / Room());
}

void KitScrollableArea::Reveal(Vector3 place) {
    constexpr float around = 80; // visible space around the reached place
    const Vector3 inside = gameObject->transform.ToLocal(place);
    const float along = sideways ? inside.x : -inside.y, half = (sideways ? size.x : size.y) / 2 - around;
    // Moves only by what is outside the inner part. In an area 600 high, half is 220, and a place
    // at 250 moves the list by 30. The area must be at least 160 long, or the limits would cross.
    MoveBy(along - std::clamp(along, -half, half));
}

void KitScrollableArea::Update() {
    Widget::Update();
    // The content goes up or left as the value grows, so the sideways place is negated to grow in
    // the same direction.
    const float place = sideways ? -Pointer().x : Pointer().y;
    if (Input::WheelNotches() != 0 || Input::MousePressed()) {
        Physics::Hit hit = Physics::Under(Input::PointerPosition());
        bool isMine = hit && IsBelow(*hit.collider->gameObject, *gameObject);
        if (isMine) MoveBy(-Input::WheelNotches() * wheelStep);
        if (Input::MousePressed()) {
            // Dragging a slider in the list must not scroll the list.
            auto other = hit ? hit.collider->gameObject->GetComponent<KitSlider>() : nullptr;
            if (isMine && !other) drag.Press(place);
        }
    }
    // Called even if there is no room, because Follow also notices the release.
    MoveBy(drag.Follow(place, Room() > 0));
    // The drag lasts through the frame of the release, so that LetsThrough still keeps that
    // release from the rows. A list clears the reference only if it is its own.
    if (drag.IsDragging())
        dragged = this;
    else if (dragged == Ref(this))
        dragged = nullptr;
}

void KitScrollableArea::Type(const TypedKey& key) {
    float page = (sideways ? size.x : size.y) * 0.9f;
    const bool back = key.key == (sideways ? "Left" : "Up"), on = key.key == (sideways ? "Right" : "Down");
    if (back || on)
        MoveBy(on ? keyStep : -keyStep);
    else if (key.IsArrow())
        Unfocus();
    if (key.key == "PageUp") MoveBy(-page);
    if (key.key == "PageDown") MoveBy(page);
    if (key.key == "Home") SetValue(0);
    if (key.key == "End") SetValue(1);
}

void KitScrollableArea::ShowFocus(bool focused) {
    constexpr float border = 15, inFront = -5;
    if (!mark) {
        mark = AddPicture("Mark", "widgets/key-mark", size, border);
        mark->gameObject->transform.SetLocalPosition({0, 0, inFront});
    }
    mark->gameObject->SetActive(focused);
}

bool KitScrollableArea::LetsThrough(const GameObject& object, Vector3 place) {
    // While a list is dragged, nothing inside it is let through, but the list itself still is.
    if (dragged && &object != dragged->gameObject && IsBelow(object, *dragged->gameObject)) return false;
    std::optional<Rect> seen = ClipArea::For(const_cast<GameObject&>(object));
    return !seen || seen->Contains(place.x, place.y);
}
