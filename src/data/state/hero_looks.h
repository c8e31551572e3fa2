// Which of his two figures each hero class shows, and how high he speaks.
#pragma once

#include "data/state/game_state.h"

inline constexpr bool GameStateData::*HeroFirstLooks[5] = {
    &GameStateData::HeroClass0FirstLook, &GameStateData::HeroClass1FirstLook,
    &GameStateData::HeroClass2FirstLook, &GameStateData::HeroClass3FirstLook,
    &GameStateData::HeroClass4FirstLook};

inline constexpr int HeroVoicePitches[5] = {-1, 1, 0, 2, -2}; // semitones
