#include "scene/demos/gradient_noise.h"

#include <cmath>
#include <utility>

namespace {

// A coordinate between two corners of the grid.
struct Between {
    int corner;
    float passed, share; // distance from the lower corner, and weight of the upper one
    explicit Between(float value) : corner(static_cast<int>(std::floor(value))) {
        passed = value - static_cast<float>(corner);
        share = passed * passed * (3 - 2 * passed);
    }
};

} // namespace

GradientNoise::GradientNoise(RandomSource random) {
    const auto any = [&] { return static_cast<float>(random.Below(2 * Size) - Size) / Size; };
    for (int i = 0; i < Size; ++i) {
        order[i] = i;
        slopes[i] = any();
        const Vector3 tilt = Vector3{any(), any(), 0}.Normalised();
        tilts[i] = {tilt.x, tilt.y};
        leans[i] = Vector3{any(), any(), any()}.Normalised();
    }
    for (int i = Size - 1; i > 0; --i) std::swap(order[i], order[random.Below(i + 1)]);
}

int GradientNoise::Corner(int x, int y, int z) const {
    return order[(order[(order[x & (Size - 1)] + y) & (Size - 1)] + z) & (Size - 1)];
}

float GradientNoise::Noise(float x) const {
    const Between a(x);
    return Lerp(a.passed * slopes[Corner(a.corner)], (a.passed - 1) * slopes[Corner(a.corner + 1)], a.share);
}

float GradientNoise::Noise(float x, float y) const {
    const Between a(x), b(y);
    const auto at = [&](int right, int up) {
        const Vector2 tilt = tilts[Corner(a.corner + right, b.corner + up)];
        return (a.passed - static_cast<float>(right)) * tilt.x + (b.passed - static_cast<float>(up)) * tilt.y;
    };
    return Lerp(Lerp(at(0, 0), at(1, 0), a.share), Lerp(at(0, 1), at(1, 1), a.share), b.share);
}

float GradientNoise::Noise(float x, float y, float z) const {
    const Between a(x), b(y), c(z);
    const auto at = [&](int right, int up, int on) {
        const Vector3 passed = {a.passed - static_cast<float>(right), b.passed - static_cast<float>(up),
                                c.passed - static_cast<float>(on)};
        return Vector3::Dot(passed, leans[Corner(a.corner + right, b.corner + up, c.corner + on)]);
    };
    const auto level = [&](int on) {
        return Lerp(Lerp(at(0, 0, on), at(1, 0, on), a.share), Lerp(at(0, 1, on), at(1, 1, on), a.share),
                    b.share);
    };
    return Lerp(level(0), level(1), c.share);
}
