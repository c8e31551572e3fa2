/*
 * Intersects the clip areas of an object and its parents into one world rectangle.
 */
#include "engine/drawing/clip_area.h"

#include "engine/objects/game_object.h"

#include <algorithm>

COMPONENT(ClipArea).field("area", &ClipArea::area);

namespace {
// Number of enabled areas. At zero, For() can skip the walk through the parents.
int shownAreas = 0;
}

void ClipArea::OnEnable() {
    ++shownAreas;
}

void ClipArea::OnDisable() {
    --shownAreas;
}

std::optional<Rect> ClipArea::For(GameObject& object) {
    if (shownAreas == 0) return std::nullopt;
    std::optional<Rect> visible;
    for (Ref<Transform> place = &object.transform; place; place = place->Parent()) {
        Ref<ClipArea> clip = place->gameObject->GetComponent<ClipArea>();
        if (!clip) continue;
        Vector3 lower = place->ToWorld({clip->area.x, clip->area.y, 0});
        Vector3 upper =
            place->ToWorld({clip->area.x + clip->area.width, clip->area.y + clip->area.height, 0});
        if (visible) {
            // Keeps the overlap: 0 to 100 and 50 to 200 leave 50 to 100.
            lower = {std::max(lower.x, visible->x), std::max(lower.y, visible->y), 0};
            upper = {std::min(upper.x, visible->x + visible->width),
                     std::min(upper.y, visible->y + visible->height), 0};
        }
        // Areas that don't overlap give size 0, not a negative one. That hides the object, while
        // an empty optional shows it everywhere.
        visible = {lower.x, lower.y, std::max(0.0f, upper.x - lower.x), std::max(0.0f, upper.y - lower.y)};
    }
    return visible;
}
