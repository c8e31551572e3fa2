// The hero gathers experience and reaches new levels.
#pragma once

#include "data/state/game.h"

#include "data/tables/rule_set.h"
#include "rules/bag/bag.h"

int ExperienceFor(const Game& game, int level); // that leads from this level to the next
bool RaiseLevel(Game& game);                    // false: he has not gathered enough

// What grows most with a new level, where the player may choose.
enum class Growth { Health = 1, Energy, Attack, Defence };
void GrowMostIn(Game& game, Bag& bag, Growth choice);
