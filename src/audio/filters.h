// Filters whose pitch can change while they run.
#pragma once

#include <algorithm>
#include <cmath>

// Keep the frequencies below or above a pitch. Others lose 12 dB for each octave of distance. A peak above
// 0.7 makes those near the pitch louder.
class TwoPoles {
public:
    void Tune(float pitch, float peak) {
        float g = std::tan(3.14159265f * std::clamp(pitch, 10.0f, 18000.0f) / 44100);
        k = 1 / peak;
        a1 = 1 / (1 + g * (g + k));
        a2 = g * a1;
        a3 = g * a2;
    }
    float Low(float in) {
        Step(in);
        return v2;
    }
    float Band(float in) {
        Step(in);
        return v1 * k;
    }
    float High(float in) {
        Step(in);
        return in - k * v1 - v2;
    }

private:
    void Step(float in) {
        float v3 = in - s2;
        v1 = a1 * s1 + a2 * v3;
        v2 = s2 + a2 * s1 + a3 * v3;
        s1 = 2 * v1 - s1;
        s2 = 2 * v2 - s2;
    }
    float k = 1, a1 = 0, a2 = 0, a3 = 0, s1 = 0, s2 = 0, v1 = 0, v2 = 0;
};
