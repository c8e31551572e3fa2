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
    const int steps = GameState.DefenceBonus + GameState.Fight.Steps.heroDefence;
    if (!rules.DiceFights || !GameState.Fight.On) return steps;
    if (GameState.Foe.Kind == MonsterKinds::Armoured) return std::min(steps, 0);
    return GameState.Foe.Kind == MonsterKinds::Venomous && GameState.HeroResistsPoison ? steps + 2 : steps;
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
        Strength(GameState.AttackBase, GameState.AttackGear, GameState.HeroAilments[0]),
        Strength(GameState.DefenceBase, GameState.DefenceGear, GameState.HeroAilments[1]),
        GameState.AttackBonus + GameState.Fight.Steps.heroAttack, DefenceSteps(rules)};
    GameState.Attack = WithBonus(hero.attack, hero.attackSteps, rules.RoundBonusUp);
    GameState.Defence = WithBonus(hero.defence, hero.defenceSteps, rules.RoundBonusUp);
    return hero;
}

void ChangeAttack(const RuleSet& rules, int steps) {
    GameState.AttackBonus += steps;
    RecomputeHero(rules);
}

void ChangeDefence(const RuleSet& rules, int steps) {
    GameState.DefenceBonus += steps;
    RecomputeHero(rules);
}

int HealHero(float amount) {
    const float before = GameState.Health;
    GameState.Health = std::min(before + amount, GameState.HealthMax);
    return CeilToInt(GameState.Health - before);
}

void LoseHealth(const RuleSet& rules, int amount, int endCause) {
    GameState.Health -= static_cast<float>(amount);
    if (!rules.CountsRun) return;
    GameState.RunDamageTaken += amount;
    if (GameState.Health <= 0) GameState.EndCause = endCause;
}

void GainEnergy(int amount) {
    GameState.Energy = std::min(GameState.Energy + static_cast<float>(amount), GameState.EnergyMax);
}

bool SpendEnergy(int amount) {
    if (GameState.Energy < static_cast<float>(amount)) return false;
    GameState.Energy -= static_cast<float>(amount);
    return true;
}
