// The bag that the hero carries from board to board of the journey. Each hero class has its own in each of
// the two courses.
#pragma once

#include "data/state/player_progress.h"

inline std::string& JourneyBag(const Game& game) {
    return (game.hard ? Progress.bagsHard : Progress.bagsNormal)[game.hero.heroClass];
}
