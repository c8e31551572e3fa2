#include "rules/fight/blows.h"

#include "data/state/game.h"
#include "data/state/kinds.h"
#include "data/tables/balance.h"
#include "data/tables/monster_catalogue.h"
#include "data/tables/rule_set.h"
#include "rules/fight/foe_strength.h"
#include "rules/hero/ailments.h"
#include "rules/hero/skill_tree.h"
#include "rules/percent.h"

#include <algorithm>
#include <utility>

using namespace MonsterKinds;

namespace {

int LeastDamage(float attack) {
    return PercentUp(attack, 10);
}

// The skill Revenge returns a part of the damage that the hero takes.
int RevengeFor(const Game& game, int damageTaken) {
    return HasLearned(game, Skills::Revenge) ? PercentUp(static_cast<float>(damageTaken), 20) : 0;
}

} // namespace

int PlainBlowOnHero(const Game& game) {
    const bool throughGear = KindOfMonster(game.foe.kind).goesThroughGear;
    const float worn = throughGear ? game.hero.defenceBase : game.hero.defence;
    int defence = CeilToInt(worn);
    if (game.foe.kind == Snake && game.hero.resistsPoison) defence += PercentUp(worn, 20);
    return std::max(game.foe.attack - defence, LeastDamage(game.hero.attack));
}

int PlainBlowOnMonster(const Game& game, int damageTaken) {
    int damage = std::max(CeilToInt(game.hero.attack) - game.foe.defence,
                          LeastDamage(static_cast<float>(game.foe.attack)));
    if (game.hero.bonuses.poisons && !KindOfMonster(game.foe.kind).isVenomProof)
        damage += game.hero.poisonAttackDamage;
    return damage + RevengeFor(game, damageTaken);
}

DiceBlow DiceBlowOf(int attack, int defence, int bonus, int percent) {
    DiceBlow blow = {.attack = attack, .defence = defence, .bonus = bonus, .percent = percent};
    const int before = std::max(blow.BeforeDice(), 0); // dice can't turn a blow that does nothing into one
    const float share = static_cast<float>(before * percent) / 100;
    blow.damage = before + (percent > 0 ? CeilToInt(share) : FloorToInt(share));
    const int least = std::max(LeastDamage(static_cast<float>(attack)), 1);
    blow.raised = blow.damage < least;
    blow.damage = std::max(blow.damage, least);
    return blow;
}

DiceBlow DiceBlowOnHero(const Game& game, int drained, int percent) {
    return DiceBlowOf(game.foe.attack, CeilToInt(game.hero.defence), drained, percent);
}

DiceBlow DiceBlowOnMonster(const Game& game, int damageTaken, int percent) {
    const int ratBonus = game.foe.kind == Rat ? game.hero.bonuses.attackOnRats : 0;
    return DiceBlowOf(CeilToInt(game.hero.attack), game.foe.defence,
                      RevengeFor(game, std::max(damageTaken, 0)) + ratBonus, percent);
}

int StrikeDamage(const Game& game) {
    constexpr int skillsToLearn = 3;
    const int grown =
        game.Rules().strikeGrowsWithAbilities ? std::max(game.hero.energySkills - skillsToLearn, 0) : 0;
    const int damage = BalanceOf(game).strikeDamage[game.worldInPlay - 1] + grown;
    return HasLearned(game, Skills::StrongerStrike)
               ? damage + Percent(damage, 20, game.Rules().percentRounding)
               : damage;
}

int StrikeDamage(const Game& game, int kind) {
    const int damage = StrikeDamage(game);
    return kind == game.Rules().strikeResistKind
               ? damage - Percent(damage, game.Rules().strikeResistPercent, game.Rules().percentRounding)
               : damage;
}

BlowEffects TakeFirstBlow(Game& game) {
    if (!std::exchange(game.fight.firstBlow, false)) return {};
    const MonsterKind& kind = KindOfMonster(game.foe.kind);
    BlowEffects effects = {.weakens = kind.weakens, .poisons = kind.poisons, .burns = kind.burns};
    const auto wardOff = [&](bool& effect, bool& guard) {
        if (!effect || !std::exchange(guard, false)) return;
        effect = false;
        effects.warded = true;
    };
    wardOff(effects.weakens, game.hero.wardsOffWeakening);
    wardOff(effects.poisons, game.hero.wardsOffPoison);
    if (effects.weakens) WeakenHero(game);
    if (effects.poisons) PoisonHero(game, PoisonOf(game, game.foe));
    if (effects.burns) CatchFire(game);
    return effects;
}
