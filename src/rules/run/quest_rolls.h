// Fills a level of the journey with new random monsters for the quest, as strong as the hero.
#pragma once

#include "data/state/game.h"

// Changes the cells of a level that was just opened, before its board is built. keepsKinds: monsters keep the
// kind that was drawn (QuestRun::KeepsKinds).
void RollQuestLevel(Game& game, bool keepsKinds);
