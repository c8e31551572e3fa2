// The contrast of two colours, from 1 (equal) to 21 (black on white). Small letters need 4.5, large ones 3.
#pragma once

#include "engine/base/maths.h"

#include <algorithm>
#include <cmath>
#include <cstdint>

inline float Contrast(Color a, Color b) {
    const auto light = [](float part) {
        return part <= 0.04f ? part / 12.92f : std::pow((part + 0.055f) / 1.055f, 2.4f);
    };
    const auto brightness = [&](Color color) { // weighted as the eye sees the colours
        return 0.2126f * light(color.r) + 0.7152f * light(color.g) + 0.0722f * light(color.b) + 0.05f;
    };
    const float first = brightness(a), second = brightness(b);
    return std::max(first, second) / std::min(first, second);
}
inline Color ColorOf(const std::uint8_t* pixel) {
    const auto part = [&](int i) { return static_cast<float>(pixel[i]) / 255; };
    return {part(0), part(1), part(2), 1};
}
