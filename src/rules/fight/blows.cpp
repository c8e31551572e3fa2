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

int BlowOnHero(Game& game) {
    const bool throughGear = KindOfMonster(game.foe.kind).goesThroughGear;
    const float worn = throughGear ? game.hero.defenceBase : game.hero.defence;
    int defence = CeilToInt(worn);
    if (game.foe.kind == Snake && game.hero.resistsPoison) defence += PercentUp(worn, 20);
    return std::max(game.foe.attack - defence, PercentUp(game.hero.attack, 10));
}

int BlowOnMonster(Game& game, int damageTaken) {
    int damage = std::max(CeilToInt(game.hero.attack) - game.foe.defence,
                          PercentUp(static_cast<float>(game.foe.attack), 10));
    if (game.hero.bonuses.poisons && !KindOfMonster(game.foe.kind).isVenomProof)
        damage += game.hero.poisonAttackDamage;
    if (HasLearned(game, Skills::Revenge)) damage += PercentUp(static_cast<float>(damageTaken), 20);
    return damage;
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

int StrikeOnMonster(const Game& game) {
    const int damage = StrikeDamage(game);
    return game.foe.kind == game.Rules().strikeResistKind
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
