#include "rules/fight/blows.h"

#include "data/state/game.h"
#include "data/state/kinds.h"
#include "data/state/level_data.h"
#include "data/tables/rule_set.h"
#include "rules/fight/foe_strength.h"
#include "rules/hero/ailments.h"
#include "rules/hero/skill_tree.h"
#include "rules/percent.h"

#include <algorithm>
#include <utility>

using namespace MonsterKinds;

int BlowOnHero(Game& game) {
    // The armoured kind strikes through what he wears.
    const float worn = game.foe.kind == Armoured ? game.hero.defenceBase : game.hero.defence;
    int defence = CeilToInt(worn);
    if (game.foe.kind == Venomous && game.hero.resistsPoison) defence += PercentUp(worn, 20);
    return std::max(game.foe.attack - defence, PercentUp(game.hero.attack, 10));
}

int BlowOnMonster(Game& game, int damageTaken) {
    const int kind = game.foe.kind;
    int damage = std::max(CeilToInt(game.hero.attack) - game.foe.defence,
                          PercentUp(static_cast<float>(game.foe.attack), 10));
    if (game.hero.gifts.poisons && kind != Venomous && kind != Cursing)
        damage += game.hero.poisonAttackDamage;
    if (HasLearned(game, Skills::Revenge)) damage += PercentUp(static_cast<float>(damageTaken), 20);
    return damage;
}

int StrikeDamage(const Game& game) {
    constexpr int skillsToLearn = 3;
    const int grown =
        game.Rules().strikeGrowsWithAbilities ? std::max(game.hero.energySkills - skillsToLearn, 0) : 0;
    const int damage = game.balance.strikeDamage[game.worldInPlay - 1] + grown;
    return HasLearned(game, Skills::StrongerStrike)
               ? damage + Percent(damage, 20, game.Rules().percentRounding)
               : damage;
}

int StrikeOnMonster(const Game& game) {
    const int damage = StrikeDamage(game);
    return game.foe.kind == game.Rules().strikeResistKind
               ? damage - Percent(damage, game.Rules().strikeResistPercent, game.Rules().percentRounding)
               : damage;
}

BlowEffects TakeFirstBlow(Game& game) {
    if (!std::exchange(game.fight.firstBlow, false)) return {};
    const int kind = game.foe.kind;
    BlowEffects effects = {.weakens = kind == Cursing || kind == Dreadful,
                           .poisons = kind == Venomous || kind == Dreadful,
                           .burns = kind == Burning};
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
