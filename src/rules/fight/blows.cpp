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
    const float worn = InPlay.foe.Kind == Armoured ? InPlay.hero.defenceBase : InPlay.hero.defence;
    int defence = CeilToInt(worn);
    if (InPlay.foe.Kind == Venomous && InPlay.hero.resistsPoison) defence += PercentUp(worn, 20);
    return std::max(InPlay.foe.Attack - defence, PercentUp(InPlay.hero.attack, 10));
}

int BlowOnMonster(int damageTaken) {
    const int kind = InPlay.foe.Kind;
    int damage = std::max(CeilToInt(InPlay.hero.attack) - InPlay.foe.Defence,
                          PercentUp(static_cast<float>(InPlay.foe.Attack), 10));
    if (InPlay.hero.poisonAttackOn && kind != Venomous && kind != Cursing)
        damage += InPlay.hero.poisonAttackDamage;
    if (InPlay.hero.strikesInRevenge) damage += PercentUp(static_cast<float>(damageTaken), 20);
    return damage;
}

int StrikeDamage(const RuleSet& rules) {
    constexpr int skillsToLearn = 3;
    const int grown =
        rules.StrikeGrowsWithAbilities ? std::max(InPlay.hero.energySkills - skillsToLearn, 0) : 0;
    const int damage = InPlay.balance.strikeDamage[InPlay.worldInPlay - 1] + grown;
    return InPlay.hero.strikeStrengthened ? damage + Percent(damage, 20, rules.PercentRounding) : damage;
}

int StrikeOnMonster(const RuleSet& rules) {
    const int damage = StrikeDamage(rules);
    return InPlay.foe.Kind == rules.StrikeResistKind
               ? damage - Percent(damage, rules.StrikeResistPercent, rules.PercentRounding)
               : damage;
}

BlowEffects TakeFirstBlow(const RuleSet& rules) {
    if (!std::exchange(InPlay.fight.FirstBlow, false)) return {};
    const int kind = InPlay.foe.Kind;
    BlowEffects effects = {.weakens = kind == Cursing || kind == Dreadful,
                           .poisons = kind == Venomous || kind == Dreadful,
                           .burns = kind == Burning};
    const auto wardOff = [&](bool& effect, bool& guard) {
        if (!effect || !std::exchange(guard, false)) return;
        effect = false;
        effects.warded = true;
    };
    wardOff(effects.weakens, InPlay.hero.wardsOffWeakening);
    wardOff(effects.poisons, InPlay.hero.wardsOffPoison);
    if (effects.weakens) WeakenHero(rules);
    if (effects.poisons) PoisonHero(PoisonOf(InPlay.foe));
    if (effects.burns) CatchFire();
    return effects;
}
