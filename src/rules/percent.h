// Percentages of whole numbers, rounded as the rules of the board ask.
#pragma once

#include "data/tables/rule_set.h"
#include "engine/base/maths.h"

inline int Percent(int value, int percent, Rounding rounding) {
    const float share = static_cast<float>(value * percent) / 100;
    return rounding == Rounding::Up     ? CeilToInt(share)
           : rounding == Rounding::Down ? FloorToInt(share)
                                        : RoundToInt(share);
}
