// The hero of a new run or level owns nothing, has learned nothing and is well.
#pragma once

#include "data/state/game.h"

#include "data/tables/rule_set.h"

void ResetHeroForRun(Game& game);
