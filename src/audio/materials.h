// The partial tones of materials that are struck or plucked.
#pragma once

#include "audio/waves.h"

struct Partial {
    float pitch; // as a multiple of the lowest partial
    float volume;
    float length; // as a share of the longest partial
};

// Empty for materials that are not struck.
const std::vector<Partial>& PartialsOf(Material material);

// Where a vowel (a, e, i, o, u) makes the voice resound, in Hz.
struct Vowel {
    float formants[3];
    float volumes[3];
};
Vowel VowelOf(char letter);
