#include "ui/key_cursor.h"

#include "audio/audio_kit.h"
#include "engine/controls/widgets.h"
#include "engine/drawing/stretched_sprite.h"
#include "engine/input/input.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"
#include "ui/kit_button.h"
#include "ui/panels.h"
#include "ui/scene_parts.h"

#include <cmath>

COMPONENT(KeyCursor)
    .field("everywhere", &KeyCursor::everywhere)
    .field("begin", &KeyCursor::begin)
    .field("mark", &KeyCursor::mark);

namespace {

Vector2 PlaceOf(const Ref<GameObject>& object) {
    const Vector3 place = object->transform.Position();
    return {place.x, place.y};
}

// The list in which it stands, if any.
Ref<KitScrollableArea> ListAround(const Ref<KitButton>& button) {
    for (Ref<Transform> each = &button->gameObject->transform; each; each = each->Parent()) {
        if (auto list = each->gameObject->GetComponent<KitScrollableArea>()) return list;
    }
    return nullptr;
}

// How far it is that way; what lies aside is further. Infinite: it does not lie there at all.
float Distance(Vector2 way, Vector2 direction) {
    const float ahead = way.x * direction.x + way.y * direction.y;
    const float aside = std::abs(way.x * direction.y) + std::abs(way.y * direction.x);
    return ahead > 1 && ahead * 2 > aside ? ahead + 3 * aside : INFINITY;
}

} // namespace

Ref<KitButton> KeyCursor::Button() {
    return inUse ? inUse->button : nullptr;
}

int KeyCursor::RowReached(const List<Ref<GameObject>>& rows) {
    const Ref<KitButton> at = Button();
    for (int i = 0; at && i < rows.Count(); ++i) {
        if (at->gameObject == rows[i].Try()) return i;
    }
    return -1;
}

void KeyCursor::Awake() {
    if (!mark) mark = gameObject->transform.FindChild("KeyMark");
}

void KeyCursor::Update() {
    if (button && (!IsStill() || !button->gameObject->IsActive() || !Panels::HearsKeys(button->gameObject)))
        Leave();
    button ? PutMark() : Show(mark, false);
    if ((!everywhere && !Panels::HearsKeys(gameObject)) || Input::IsTyping() || IsSceneLoading()) return;
    constexpr std::pair<const char*, Vector2> arrows[] = {
        {"left", {-1, 0}}, {"right", {1, 0}}, {"up", {0, 1}}, {"down", {0, -1}}};
    for (const auto& [key, direction] : arrows) {
        if (Input::Pressed(key)) Move(direction);
    }
}

List<Ref<KitButton>> KeyCursor::Buttons() const {
    if (!everywhere) return gameObject->GetComponentsInChildren<KitButton>();
    List<Ref<KitButton>> buttons;
    FindComponentWhere([&](Component& component) {
        const Ref<KitButton> each = dynamic_cast<KitButton*>(&component);
        if (!each || !each->IsEnabled() || !each->gameObject->IsActive()) return false;
        if (!Panels::HearsKeys(each->gameObject)) return false;
        const Vector3 place = each->gameObject->transform.Position();
        if (each->pointer.IsInSight(each->pointer.camera->WorldToScreen(place)) || ListAround(each))
            buttons.Add(each);
        return false;
    });
    return buttons;
}

bool KeyCursor::IsStill() const {
    return (Input::PointerPosition() - pointer).Length() <= 2;
}

void KeyCursor::Move(Vector2 direction) {
    const bool inList =
        everywhere && !button && chosenRow && chosenRow->IsActive() && Panels::HearsKeys(chosenRow);
    // Its press may have put another button in its place.
    const bool goesOn = button || inList || (everywhere && inUse == Ref<KeyCursor>(this) && IsStill());
    const Vector2 from = button   ? PlaceOf(button->gameObject)
                         : inList ? PlaceOf(chosenRow)
                         : last   ? *last
                                  : PlaceOf(begin);
    Ref<KitButton> nearest;
    float least = INFINITY;
    for (const Ref<KitButton>& each : Buttons()) {
        // Arrows that turn pages do only that.
        if (everywhere && !each->key.empty() && Input::Pressed(each->key)) return;
        const Vector2 way = PlaceOf(each->gameObject) - from;
        const float distance = goesOn ? Distance(way, direction) : way.Length();
        if (distance >= least) continue;
        least = distance;
        nearest = each;
    }
    if (!nearest) return;
    AudioKit::Play("select");
    inUse = this;
    button = nearest;
    pointer = Input::PointerPosition();
    if (const auto list = ListAround(button)) list->Reveal(button->gameObject->transform.Position());
    if (everywhere) last = PlaceOf(button->gameObject);
    Show(mark, true);
    PutMark();
}

void KeyCursor::PutMark() {
    if (!mark) return;
    const Transform& place = button->gameObject->transform;
    mark->transform.SetPosition(place.Position() + Vector3{0, 0, 0.5f});
    if (!everywhere) return;
    constexpr float edge = 16;
    const BoxCollider::Box box = button->gameObject->GetComponent<BoxCollider>()->CurrentBox();
    const Vector3 corner = place.ToWorld(box.center + box.size / 2), middle = place.ToWorld(box.center);
    mark->SetLayer(button->gameObject->Layer());
    mark->transform.SetPosition({middle.x, middle.y, place.Position().z + 0.5f});
    mark->GetComponent<StretchedSprite>()->size = {2 * (corner.x - middle.x) + edge,
                                                   2 * (corner.y - middle.y) + edge};
}

void KeyCursor::Leave() {
    button = nullptr;
    inUse = nullptr;
    Show(mark, false);
}
