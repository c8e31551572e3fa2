#include "rules/fight/blows.h"

#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "data/state/level_data.h"
#include "rules/fight/foe_strength.h"
#include "rules/hero/ailments.h"
#include "rules/percent.h"

#include <algorithm>
#include <utility>

using namespace MonsterKinds;

int BlowOnHero() {
    // The armoured kind strikes through what he wears.
    const float worn = GameState.Foe.Kind == Armoured ? GameState.DefenceBase : GameState.Defence;
    int defence = CeilToInt(worn);
    if (GameState.Foe.Kind == Venomous && GameState.HeroResistsPoison) defence += PercentUp(worn, 20);
    return std::max(GameState.Foe.Attack - defence, PercentUp(GameState.Attack, 10));
}

int BlowOnMonster(int damageTaken) {
    const int kind = GameState.Foe.Kind;
    int damage = std::max(CeilToInt(GameState.Attack) - GameState.Foe.Defence,
                          PercentUp(static_cast<float>(GameState.Foe.Attack), 10));
    if (GameState.PoisonAttackOn && kind != Venomous && kind != Cursing)
        damage += GameState.PoisonAttackDamage;
    if (GameState.HeroStrikesInRevenge) damage += PercentUp(static_cast<float>(damageTaken), 20);
    return damage;
}

int StrikeDamage(const RuleSet& rules) {
    constexpr int skillsToLearn = 3;
    const int grown = rules.StrikeGrowsWithAbilities ? std::max(GameState.AbilityTier - skillsToLearn, 0) : 0;
    const int damage = LevelData.StrikeDamage[GameState.CurrentWorld - 1] + grown;
    return GameState.OneShotStrengthened ? damage + Percent(damage, 20, rules.PercentRounding) : damage;
}

int StrikeOnMonster(const RuleSet& rules) {
    const int damage = StrikeDamage(rules);
    return GameState.Foe.Kind == rules.StrikeResistKind
               ? damage - Percent(damage, rules.StrikeResistPercent, rules.PercentRounding)
               : damage;
}

BlowEffects TakeFirstBlow(const RuleSet& rules) {
    if (!std::exchange(GameState.Fight.FirstBlow, false)) return {};
    const int kind = GameState.Foe.Kind;
    BlowEffects effects = {.weakens = kind == Cursing || kind == Dreadful,
                           .poisons = kind == Venomous || kind == Dreadful,
                           .burns = kind == Burning};
    const auto wardOff = [&](bool& effect, bool& guard) {
        if (!effect || !std::exchange(guard, false)) return;
        effect = false;
        effects.warded = true;
    };
    wardOff(effects.weakens, GameState.WeakenGuardReady);
    wardOff(effects.poisons, GameState.PoisonGuardReady);
    if (effects.weakens) WeakenHero(rules);
    if (effects.poisons) PoisonHero(PoisonOf(GameState.Foe));
    if (effects.burns) CatchFire();
    return effects;
}
