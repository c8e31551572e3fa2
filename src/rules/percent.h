// Percentages, rounded as the rules of the board ask.
#pragma once

#include "data/tables/rule_set.h"
#include "engine/base/maths.h"

inline int Percent(float value, int percent, Rounding rounding) {
    const float share = value * static_cast<float>(percent) / 100;
    return rounding == Rounding::Up     ? CeilToInt(share)
           : rounding == Rounding::Down ? FloorToInt(share)
                                        : RoundToInt(share);
}

inline int Percent(int value, int percent, Rounding rounding) {
    return Percent(static_cast<float>(value), percent, rounding);
}
