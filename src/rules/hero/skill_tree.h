// Twenty skills paid with skill points. Each hero class has four: two branches of a first and a second tier.
#pragma once

#include "data/state/game.h"

#include "rules/hero/purse.h"

namespace Skills {
enum Skill { // four for each class
    MoreHealth,
    WarriorsBlood, // poison does half its harm
    Presence,      // a step less for all monsters
    WarriorsNerve, // weakenings take half
    SnakeLore,
    RangersBlood,
    RatLore,
    WallCraft,
    GhostLore,
    GuardiansNerve,
    VictoryHeal,
    GuardiansBlood,
    MoreEnergy,
    StrongerStrike,
    Attack,
    Revenge,
    DoubleVenom,
    RoguesBlood,
    Menace,
    Dread
};
}

void ChooseSkillTree(Game& game, int tree); // 1 or 2
// Each once; a second tier needs the first one of its branch. Both branches are open.
Sale LearnSkill(Game& game, int skill);
bool HasLearned(const Game& game, int skill);
Sale BuyCure(Game& game);
