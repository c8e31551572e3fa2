// The distance from one control to another in the direction of an arrow key; the smallest one is chosen.
// Controls to the side count as farther away. Infinite: not in this direction. Up and down reach every row;
// left and right only controls that are more beside than above, first those in the same row.
#pragma once

#include "engine/base/maths.h"

#include <algorithm>
#include <cmath>

inline float ArrowWay(const Rect& from, const Rect& to, Vector2 direction) {
    const bool upright = direction.x == 0;
    const Vector2 way = {to.x + to.width / 2 - from.x - from.width / 2,
                         to.y + to.height / 2 - from.y - from.height / 2};
    const float ahead = way.x * direction.x + way.y * direction.y;
    // Distance to the side; 0: one is in line with the other.
    const float aside = upright ? std::max({0.0f, to.x - from.x - from.width, from.x - to.x - to.width})
                                : std::max({0.0f, to.y - from.y - from.height, from.y - to.y - to.height});
    // The controls may overlap, but not by more than half.
    const auto [less, more] =
        upright ? std::minmax(from.height, to.height) : std::minmax(from.width, to.width);
    if (ahead <= std::max((aside == 0 ? less : more) / 2, 1.0f) || (!upright && ahead <= aside))
        return INFINITY;
    return ahead + (upright ? 3.0f : 5.0f) * aside + 0.1f * std::abs(upright ? way.x : way.y);
}
