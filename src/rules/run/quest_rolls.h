// The quest plays the levels of the journey, but who waits there is rolled anew, as strong as the hero.
#pragma once

#include "data/state/game.h"

// Changes the cells of a level that was just opened, before its board is built. Special levels keep the kinds
// of their monsters.
void RollQuestLevel(Game& game, bool special);
