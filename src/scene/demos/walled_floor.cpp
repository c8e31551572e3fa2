/*
 * Moves a walker along x, z and y in turn, each step checked against the boxes, and at last
 * against the floor at height 0. A blocked sideways step is undone for its own axis alone, so he
 * can slide along walls.
 */
#include "scene/demos/walled_floor.h"

#include <cmath>

COMPONENT(WalledFloor).field("boxes", &WalledFloor::boxes);

bool WalledFloor::Move(Vector3& place, Vector3 movement) const {
    constexpr float Girth = 0.4f; // radius of the walker
    bool stands = false;
    const auto moveAlong = [&](float Vector3::*axis, float way) {
        place.*axis += way;
        for (const Ref<GameObject>& box : boxes) {
            const Vector3 middle = box->transform.Position(), half = box->transform.Scale() / 2;
            const Vector3 away = place - middle;
            const float top = middle.y + half.y;
            // The walls stand out by the girth: a box 2 wide blocks up to 1.4 from its middle.
            const bool over = std::abs(away.x) < half.x + Girth && std::abs(away.z) < half.z + Girth;
            // Standing exactly on top does not block a sideways step, but the step along y must
            // still meet the box, or he would not count as standing.
            if (!over || place.y > top || (place.y == top && axis != &Vector3::y)) continue;
            if (axis == &Vector3::y) {
                place.y = top;
                stands = true;
            } else {
                place.*axis -= way;
            }
        }
    };
    moveAlong(&Vector3::x, movement.x);
    moveAlong(&Vector3::z, movement.z);
    moveAlong(&Vector3::y, movement.y);
    if (place.y <= 0) {
        place.y = 0;
        stands = true;
    }
    return stands;
}
