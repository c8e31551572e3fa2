// The hero of a new run or level owns nothing, has learned nothing and is well.
#pragma once

#include "data/tables/rule_set.h"

void ResetHeroForRun(const RuleSet& rules);
