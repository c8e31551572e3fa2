// Twenty skills paid with skill points. Each hero class has four: two branches of a first and a second tier.
#pragma once

#include "data/state/game.h"

#include "rules/hero/purse.h"

void ChooseSkillTree(Game& game, int tree); // 1 or 2
// 0 to 19, four for each class. A second tier needs the first one of its branch. Who goes over to the other
// branch keeps what he can do.
Sale LearnSkill(Game& game, int skill);
Sale BuyCure(Game& game);
