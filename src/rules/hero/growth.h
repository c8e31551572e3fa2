// The hero gathers experience and reaches new levels.
#pragma once

#include "data/tables/rule_set.h"

int ExperienceFor(const RuleSet& rules, int level); // that leads from this level to the next
bool RaiseLevel(const RuleSet& rules);              // false: he has not gathered enough
