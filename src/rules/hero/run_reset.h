// The hero of a new run or level owns nothing, has learned nothing and is well.
#pragma once

#include "data/state/game.h"

void ResetHeroForRun(Game& game);
