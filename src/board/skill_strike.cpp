#include "board/skill_strike.h"

void SkillStrike::Strike(int, int) {}
