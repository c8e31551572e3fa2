// How high each hero class speaks.
#pragma once

inline constexpr int HeroVoicePitches[5] = {-1, 1, 0, 2, -2}; // semitones
