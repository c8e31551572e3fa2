// Twenty skills paid with skill points. Each hero class has four: two branches of a first and a second tier.
#pragma once

#include "data/state/game.h"

#include "rules/hero/purse.h"

namespace Skills {
enum Skill { // four for each class
    MoreHealth,
    WarriorsBlood, // poison takes only half
    Presence,      // all monsters have one attack step less
    WarriorsNerve, // weakenings take only half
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
// A second tier needs the first of its branch to be the last skill learned. After a skill of the other
// branch, a first tier can be learned again, and its gains add up.
bool CanLearn(const Game& game, int skill);
Sale LearnSkill(Game& game, int skill);
bool HasLearned(const Game& game, int skill);
bool TakesSecondAway(const Game& game, int skill); // learning this first tier again undoes the second
Sale BuyCure(Game& game);
