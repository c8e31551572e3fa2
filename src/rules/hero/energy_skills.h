// The three skills paid with energy.
#pragma once

#include "data/tables/rule_set.h"

enum EnergySkill { BreakSkill, CureSkill, StrikeSkill };

int EnergyFor(int skill);
bool& IsArmed(int skill); // break or strike: paid for, waits for its target

enum class SkillPress { Refused, Armed, TakenBack, Cured };
SkillPress PressSkill(const RuleSet& rules, int skill);
