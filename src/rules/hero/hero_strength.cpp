#include "rules/hero/hero_strength.h"

#include "data/state/game.h"
#include "data/state/kinds.h"
#include "data/tables/rule_set.h"
#include "engine/base/maths.h"

#include <algorithm>

namespace {

// Worn things count like his own strength. Two of the lasting ailments halve it.
float Strength(float base, int gear, bool halved) {
    const float strength = std::max(base + static_cast<float>(gear), 0.0f);
    return halved ? strength / 2 : strength;
}

// Against dice he is warded from venom, and the armoured kind strikes through whatever strengthens him.
int DefenceSteps(const Game& game) {
    const int steps = game.hero.defenceBonus + game.fight.steps.heroDefence;
    if (!game.Rules().diceFights || !game.fight.on) return steps;
    if (game.foe.kind == MonsterKinds::Armoured) return std::min(steps, 0);
    return game.foe.kind == MonsterKinds::Venomous && game.hero.resistsPoison ? steps + 2 : steps;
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

HeroStrength RecomputeHero(Game& game) {
    const HeroStrength hero = {Strength(game.hero.attackBase, game.hero.attackGear, game.hero.halved[0]),
                               Strength(game.hero.defenceBase, game.hero.defenceGear, game.hero.halved[1]),
                               game.hero.attackBonus + game.fight.steps.heroAttack, DefenceSteps(game)};
    game.hero.attack = WithBonus(hero.attack, hero.attackSteps, game.Rules().roundBonusUp);
    game.hero.defence = WithBonus(hero.defence, hero.defenceSteps, game.Rules().roundBonusUp);
    return hero;
}

void ChangeAttack(Game& game, int steps) {
    game.hero.attackBonus += steps;
    RecomputeHero(game);
}

void ChangeDefence(Game& game, int steps) {
    game.hero.defenceBonus += steps;
    RecomputeHero(game);
}

int HealHero(Game& game, float amount) {
    const float before = game.hero.health;
    game.hero.health = std::min(before + amount, game.hero.healthMax);
    return CeilToInt(game.hero.health - before);
}

void LoseHealth(Game& game, int amount, int endCause) {
    game.hero.health -= static_cast<float>(amount);
    if (!game.Rules().countsRun) return;
    game.run.damageTaken += amount;
    if (game.hero.health <= 0) game.run.endCause = endCause;
}

int LoseHealthUnawares(Game& game, int amount) {
    const int loss = std::clamp(amount, 0, std::max(static_cast<int>(game.hero.health) - 1, 0));
    game.hero.health -= static_cast<float>(loss);
    return loss;
}

void GainEnergy(Game& game, int amount) {
    game.hero.energy = std::min(game.hero.energy + static_cast<float>(amount), game.hero.energyMax);
}

bool SpendEnergy(Game& game, int amount) {
    if (game.hero.energy < static_cast<float>(amount)) return false;
    game.hero.energy -= static_cast<float>(amount);
    return true;
}
