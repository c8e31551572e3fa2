// The fight without dice: each turn a blow from both sides.
#pragma once

#include "data/state/game.h"
#include "rules/fight/blows.h"
#include "rules/fight/victory.h"
#include "rules/hero/ailments.h"

#include <optional>

std::optional<Victory> HitFoe(Game& game, int damage); // it may fall

// The strike skill on the monster engaged.
struct SkillBlow {
    int damage;
    std::optional<Victory> victory = {};
};
SkillBlow StrikeWithSkill(Game& game);

struct PlainTurn {
    AilmentTurn ailments;                 // come first; he may fall
    std::optional<SkillBlow> strike = {}; // that was ready, instead of all that follows
    bool monsterStrikes = false;          // else it came nearer
    int taken = 0, drained = 0;           // what its blow cost him, and gave to the monster
    BlowEffects effects = {};
    std::optional<int> dealt = {}; // by his own blow, if he lives
    std::optional<Victory> victory = {};
};
PlainTurn FightPlainly(Game& game);
