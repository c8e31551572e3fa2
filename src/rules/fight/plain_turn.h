// The fight without dice: each turn a blow from both sides.
#pragma once

#include "data/state/game.h"
#include "rules/fight/blows.h"
#include "rules/fight/victory.h"
#include "rules/hero/ailments.h"

#include <optional>

std::optional<Victory> HitFoe(Game& game, int damage); // returns the victory if this defeats the monster

// The strike skill, used on game.foe.
struct SkillBlow {
    int damage;
    std::optional<Victory> victory = {};
};
SkillBlow StrikeWithSkill(Game& game);

struct PlainTurn {
    AilmentTurn ailments;                 // counted first; the hero may die of them
    std::optional<SkillBlow> strike = {}; // if the strike skill was armed: nothing below happens then
    bool monsterStrikes = false;          // false: it came nearer
    int taken = 0, drained = 0;           // health that the hero lost and the monster gained
    BlowEffects effects = {};
    std::optional<int> dealt = {}; // by the hero's blow, if he survived
    std::optional<Victory> victory = {};
};
PlainTurn FightPlainly(Game& game);
