#include "ui/key_cursor.h"

#include "audio/audio_kit.h"
#include "engine/input/input.h"
#include "engine/objects/class_table.h"
#include "ui/kit_button.h"
#include "ui/panels.h"
#include "ui/scene_parts.h"

#include <cmath>

COMPONENT(KeyCursor).field("begin", &KeyCursor::begin).field("mark", &KeyCursor::mark);

namespace {

Vector2 PlaceOf(const Ref<GameObject>& object) {
    const Vector3 place = object->transform.Position();
    return {place.x, place.y};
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

void KeyCursor::Update() {
    if (button && ((Input::PointerPosition() - pointer).Length() > 2 || !button->gameObject->IsActive()))
        Leave();
    if (!Panels::HearsKeys(gameObject) || Input::IsTyping()) return;
    constexpr std::pair<const char*, Vector2> arrows[] = {
        {"left", {-1, 0}}, {"right", {1, 0}}, {"up", {0, 1}}, {"down", {0, -1}}};
    for (const auto& [key, direction] : arrows) {
        if (Input::Pressed(key)) Move(direction);
    }
}

void KeyCursor::Move(Vector2 direction) {
    const Vector2 from = PlaceOf(button ? button->gameObject : begin);
    Ref<KitButton> nearest;
    float least = INFINITY;
    for (const Ref<KitButton>& each : gameObject->GetComponentsInChildren<KitButton>()) {
        const Vector2 way = PlaceOf(each->gameObject) - from;
        const float distance = button ? Distance(way, direction) : way.Length();
        if (distance >= least) continue;
        least = distance;
        nearest = each;
    }
    if (!nearest) return;
    AudioKit::Play("select");
    inUse = this;
    button = nearest;
    pointer = Input::PointerPosition();
    if (!mark) return;
    Show(mark, true);
    mark->transform.SetPosition(button->gameObject->transform.Position() + Vector3{0, 0, 0.5f});
}

void KeyCursor::Leave() {
    button = nullptr;
    Show(mark, false);
}
