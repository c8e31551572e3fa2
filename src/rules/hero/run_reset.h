// Resets the hero for a new run or level: no items, no skills, no ailments.
#pragma once

#include "data/state/game.h"

void ResetHeroForRun(Game& game);
