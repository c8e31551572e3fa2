// Random numbers: the game's common generator and separate ones.
#pragma once

#include "engine/base/maths.h"

#include <cstdint>

// A generator with its own seed; the same seed gives the same numbers on every machine.
class RandomSource {
public:
    explicit RandomSource(std::uint64_t seed = 1) : state(seed) {}
    std::uint64_t State() const { return state; } // a source with this seed continues from here
    std::uint32_t Next();
    int Below(int n); // 0 .. n - 1; 0 when n < 1
    int Range(int from,
              int below); // from .. below - 1; equal: returns `from`; reversed: below + 1 .. from
    float Range(float from, float to); // both ends possible
    float Value() { return Range(0.0f, 1.0f); }

    // For programs that check the rules: called with each whole number that a source draws.
    static inline void (*onDraw)(const RandomSource& source, int number) = nullptr;

private:
    std::uint64_t state;
};

// The game's common generator, seeded at the start (--seed N).
namespace Random {

void Seed(std::uint64_t seed);
std::uint64_t NewSeed(); // for a new RandomSource; depends only on the game's seed
int Range(int from, int below);
float RangeFloat(float from, float to);
float Value();
Quaternion Rotation();

} // namespace Random
