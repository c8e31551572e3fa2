// Which of his two figures each hero class shows.
#pragma once

#include "data/state/game_state.h"

inline constexpr bool GameStateData::*HeroFirstLooks[5] = {
    &GameStateData::HeroClass0FirstLook, &GameStateData::HeroClass1FirstLook,
    &GameStateData::HeroClass2FirstLook, &GameStateData::HeroClass3FirstLook,
    &GameStateData::HeroClass4FirstLook};
