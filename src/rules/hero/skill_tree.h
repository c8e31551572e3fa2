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
// Each skill can be learned once. The second tier needs the first of the same branch. Both branches are open.
Sale LearnSkill(Game& game, int skill);
bool HasLearned(const Game& game, int skill);
Sale BuyCure(Game& game);
