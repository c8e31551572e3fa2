// The bag that a hero carries from board to board of the journey. Each class has its own, in both courses.
#pragma once

#include "data/state/player_progress.h"

inline std::string& JourneyBag(const Game& game) {
    return (game.hard ? Progress.bagsHard : Progress.bagsNormal)[game.hero.heroClass];
}
