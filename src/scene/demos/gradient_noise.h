// Smooth random values from about -1 to 1 for one, two or three coordinates. They are 0 at whole numbers and
// repeat after 256.
#pragma once

#include "engine/base/containers.h"
#include "engine/base/maths.h"
#include "engine/base/random.h"

class GradientNoise {
public:
    explicit GradientNoise(RandomSource random = RandomSource(Random::NewSeed()));
    float Noise(float x) const;
    float Noise(float x, float y) const;
    float Noise(float x, float y, float z) const;

private:
    static constexpr int Size = 256;
    // The slope at a corner of the grid.
    int Corner(int x, int y = 0, int z = 0) const;

    Array<int, Size> order;
    Array<float, Size> slopes;  // for one coordinate
    Array<Vector2, Size> tilts; // for two
    Array<Vector3, Size> leans; // for three
};
