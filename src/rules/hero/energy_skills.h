// The three skills paid with energy.
#pragma once

#include "data/state/game.h"

enum EnergySkill { BreakSkill, CureSkill, StrikeSkill };

int EnergyFor(const Game& game, int skill);
bool& IsArmed(Game& game, int skill); // BreakSkill or StrikeSkill: paid for, waits for its target

enum class SkillPress { Refused, Armed, TakenBack, Cured };
SkillPress PressSkill(Game& game, int skill);
