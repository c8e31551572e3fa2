#include "engine/base/random.h"

#include <cmath>

std::uint32_t RandomSource::Next() {
    state += 0x9e3779b97f4a7c15u;
    std::uint64_t mixed = state;
    mixed = (mixed ^ (mixed >> 30)) * 0xbf58476d1ce4e5b9u;
    mixed = (mixed ^ (mixed >> 27)) * 0x94d049bb133111ebu;
    return static_cast<std::uint32_t>((mixed ^ (mixed >> 31)) >> 32);
}

int RandomSource::Below(int n) {
    if (n < 1) return 0;
    return static_cast<int>((std::uint64_t{Next()} * static_cast<std::uint64_t>(n)) >> 32);
}

int RandomSource::Range(int from, int below) {
    const int number = from <= below ? from + Below(below - from) : from - Below(from - below);
    if (onDraw) onDraw(*this, number);
    return number;
}

float RandomSource::Range(float from, float to) {
    return from + (to - from) * static_cast<float>(Next() / 4294967295.0);
}

namespace {
RandomSource common;
}

namespace Random {

void Seed(std::uint64_t seed) {
    common = RandomSource(seed);
}
std::uint64_t NewSeed() {
    return common.Next();
}
int Range(int from, int below) {
    return common.Range(from, below);
}
float RangeFloat(float from, float to) {
    return common.Range(from, to);
}
float Value() {
    return common.Value();
}

Quaternion Rotation() {
    // Three uniform numbers give a uniform rotation.
    float share = Value(), first = 6.2831853f * Value(), second = 6.2831853f * Value();
    float a = std::sqrt(1 - share), b = std::sqrt(share);
    return {a * std::sin(first), a * std::cos(first), b * std::sin(second), b * std::cos(second)};
}

} // namespace Random
