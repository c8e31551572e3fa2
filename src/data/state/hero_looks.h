// Which of his two figures each hero class shows, and how high he speaks.
#pragma once

#include "data/state/game_state.h"

inline constexpr bool PlayerProgress::*HeroFirstLooks[5] = {
    &PlayerProgress::firstLook0, &PlayerProgress::firstLook1, &PlayerProgress::firstLook2,
    &PlayerProgress::firstLook3, &PlayerProgress::firstLook4};

inline constexpr int HeroVoicePitches[5] = {-1, 1, 0, 2, -2}; // semitones
