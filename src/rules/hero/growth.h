// The hero gathers experience and reaches new levels.
#pragma once

#include "data/tables/rule_set.h"
#include "rules/bag/bag.h"

int ExperienceFor(const RuleSet& rules, int level); // that leads from this level to the next
bool RaiseLevel(const RuleSet& rules);              // false: he has not gathered enough

// What grows most with a new level, where the player may choose.
enum class Growth { Health = 1, Energy, Attack, Defence };
void GrowMostIn(const RuleSet& rules, Bag& bag, Growth choice);
