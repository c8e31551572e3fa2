// The quest plays the levels of the journey, but who waits there is rolled anew, as strong as the hero.
#pragma once

#include "data/state/game.h"

// Changes the cells of a level that was just opened, before its board is built. keepsKinds: monsters stay of
// the kind that was drawn (QuestRun::KeepsKinds).
void RollQuestLevel(Game& game, bool keepsKinds);
