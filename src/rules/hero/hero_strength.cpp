#include "rules/hero/hero_strength.h"

#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "engine/base/maths.h"

#include <algorithm>

namespace {

// Worn things count like his own strength. Two of the lasting ailments halve it.
float Strength(float base, int gear, bool halved) {
    const float strength = std::max(base + static_cast<float>(gear), 0.0f);
    return halved ? strength / 2 : strength;
}

// Against dice he is warded from venom, and the armoured kind strikes through whatever strengthens him.
int DefenceSteps(const RuleSet& rules) {
    const int steps = InPlay.hero.defenceBonus + InPlay.fight.Steps.heroDefence;
    if (!rules.DiceFights || !InPlay.fight.On) return steps;
    if (InPlay.foe.Kind == MonsterKinds::Armoured) return std::min(steps, 0);
    return InPlay.foe.Kind == MonsterKinds::Venomous && InPlay.hero.resistsPoison ? steps + 2 : steps;
}

} // namespace

float WithBonus(float base, int steps, bool wholeBonus) {
    const double bonus = static_cast<double>(base) * steps * 10 / 100;
    const auto whole = static_cast<float>(bonus);
    return std::max(static_cast<float>(base + (!wholeBonus ? bonus
                                               : steps > 0 ? CeilToInt(whole)
                                                           : FloorToInt(whole))),
                    0.0f);
}

HeroStrength RecomputeHero(const RuleSet& rules) {
    const HeroStrength hero = {
        Strength(InPlay.hero.attackBase, InPlay.hero.attackGear, InPlay.hero.halved[0]),
        Strength(InPlay.hero.defenceBase, InPlay.hero.defenceGear, InPlay.hero.halved[1]),
        InPlay.hero.attackBonus + InPlay.fight.Steps.heroAttack, DefenceSteps(rules)};
    InPlay.hero.attack = WithBonus(hero.attack, hero.attackSteps, rules.RoundBonusUp);
    InPlay.hero.defence = WithBonus(hero.defence, hero.defenceSteps, rules.RoundBonusUp);
    return hero;
}

void ChangeAttack(const RuleSet& rules, int steps) {
    InPlay.hero.attackBonus += steps;
    RecomputeHero(rules);
}

void ChangeDefence(const RuleSet& rules, int steps) {
    InPlay.hero.defenceBonus += steps;
    RecomputeHero(rules);
}

int HealHero(float amount) {
    const float before = InPlay.hero.health;
    InPlay.hero.health = std::min(before + amount, InPlay.hero.healthMax);
    return CeilToInt(InPlay.hero.health - before);
}

void LoseHealth(const RuleSet& rules, int amount, int endCause) {
    InPlay.hero.health -= static_cast<float>(amount);
    if (!rules.CountsRun) return;
    InPlay.run.damageTaken += amount;
    if (InPlay.hero.health <= 0) InPlay.run.endCause = endCause;
}

void GainEnergy(int amount) {
    InPlay.hero.energy = std::min(InPlay.hero.energy + static_cast<float>(amount), InPlay.hero.energyMax);
}

bool SpendEnergy(int amount) {
    if (InPlay.hero.energy < static_cast<float>(amount)) return false;
    InPlay.hero.energy -= static_cast<float>(amount);
    return true;
}
