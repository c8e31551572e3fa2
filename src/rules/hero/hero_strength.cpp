#include "rules/hero/hero_strength.h"

#include "data/state/game.h"
#include "data/state/kinds.h"
#include "data/tables/balance.h"
#include "data/tables/monster_catalogue.h"
#include "data/tables/rule_set.h"
#include "engine/base/maths.h"
#include "rules/bag/worn_effects.h"
#include "rules/hero/ailments.h"
#include "rules/hero/skill_tree.h"

#include <algorithm>

namespace {

// Gear counts like the hero's own strength. Two of the lasting ailments halve the sum.
float Strength(float base, int gear, bool halved) {
    const float strength = std::max(base + static_cast<float>(gear), 0.0f);
    return halved ? strength / 2 : strength;
}

// In fights with dice, resistance to poison gives 2 more steps against snakes, and monsters that strike
// through gear ignore all steps in the hero's favour.
int DefenceSteps(const Game& game) {
    const int steps = game.hero.defenceBonus + game.fight.steps.heroDefence;
    if (!game.Rules().diceFights || !game.fight.on) return steps;
    if (KindOfMonster(game.foe.kind).goesThroughGear) return std::min(steps, 0);
    return game.foe.kind == MonsterKinds::Snake && game.hero.resistsPoison ? steps + 2 : steps;
}

// Bonus steps by skills against the kind of monster that the hero fights.
int FocusSteps(const Game& game) {
    using namespace MonsterKinds;
    if (!game.fight.on) return 0;
    const int kind = game.foe.kind;
    if (kind == Ghost && HasLearned(game, Skills::GhostLore)) return 2;
    return (kind == Snake && HasLearned(game, Skills::SnakeLore)) ||
           (kind == Rat && HasLearned(game, Skills::RatLore));
}

int VenomOfBlows(const Game& game) {
    const int grade = GradeOfLevel(game.hero.level - LevelsBefore(game.worldInPlay));
    const int damage =
        BalanceOf(game).poisonStrength[3 * (game.worldInPlay - 1) + grade - 1] + game.hero.bonuses.venom;
    return HasLearned(game, Skills::DoubleVenom) ? damage << (1 + game.hero.venomDoublings) : damage;
}

float HalfOf(float maximum) {
    return static_cast<float>(static_cast<int>(maximum) / 2);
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
    Hero& hero = game.hero;
    CountWorn(game);
    hero.attackBonus = hero.attackSteps + hero.bonuses.attackSteps + FocusSteps(game) -
                       hero.weakenings * StepsOfWeakening(game);
    hero.defenceBonus = hero.defenceSteps + hero.bonuses.defenceSteps;
    const HeroStrength strength = {Strength(hero.attackBase, hero.bonuses.attack, hero.halved[0]),
                                   Strength(hero.defenceBase, hero.bonuses.defence, hero.halved[1]),
                                   hero.attackBonus + game.fight.steps.heroAttack, DefenceSteps(game)};
    hero.attack = WithBonus(strength.attack, strength.attackSteps, game.Rules().roundBonusUp);
    hero.defence = WithBonus(strength.defence, strength.defenceSteps, game.Rules().roundBonusUp);
    hero.poisonAttackDamage = VenomOfBlows(game);

    hero.healthTaken = hero.halved[2] ? HalfOf(hero.healthMax) : 0;
    hero.energyTaken = hero.halved[3] ? HalfOf(hero.energyMax) : 0;
    hero.healthMax -= hero.healthTaken;
    hero.energyMax -= hero.energyTaken;
    hero.health = std::min(hero.health, hero.healthMax);
    hero.energy = std::min(hero.energy, hero.energyMax);
    return strength;
}

void RecoverOwnValues(Game& game) {
    Hero& hero = game.hero;
    if (!game.Rules().usesGear) hero.bag = {};
    const WornMaxima worn = MaximaOfWorn(hero.bag);
    hero.ownHealth = hero.healthMax + hero.healthTaken - worn.health;
    hero.ownEnergy = std::max(hero.energyMax + hero.energyTaken - worn.energy, 0.0f);
    // In a damaged file the maximum may lack the worn items; subtracting those would leave less than 1.
    if (hero.ownHealth < 1) hero.ownHealth = std::max(hero.healthMax, 1.0f);
    hero.attackSteps = hero.attackBonus + hero.weakenings * StepsOfWeakening(game);
    hero.defenceSteps = hero.defenceBonus;
    CountWorn(game);
    hero.attackSteps -= hero.bonuses.attackSteps;
    hero.defenceSteps -= hero.bonuses.defenceSteps;
}

void ChangeAttack(Game& game, int steps) {
    game.hero.attackSteps += steps;
    RecomputeHero(game);
}

void ChangeDefence(Game& game, int steps) {
    game.hero.defenceSteps += steps;
    RecomputeHero(game);
}

int HealHero(Game& game, float amount) {
    const float before = game.hero.health;
    game.hero.health = std::min(before + amount, game.hero.healthMax);
    return CeilToInt(game.hero.health - before);
}

void LoseHealth(Game& game, int amount, int endCause) {
    TakeHealth(game, amount, endCause);
    if (game.Rules().countsRun) game.run.damageTaken += amount;
}

void TakeHealth(Game& game, int amount, int endCause) {
    const bool wasAlive = game.hero.health > 0;
    game.hero.health -= static_cast<float>(amount);
    if (wasAlive && game.hero.health <= 0) game.run.endCause = endCause;
}

int CauseOfEnd(const Game& game) {
    return game.hero.health > 0 ? EndCauses::None : game.run.endCause;
}

void GainEnergy(Game& game, int amount) {
    game.hero.energy = std::min(game.hero.energy + static_cast<float>(amount), game.hero.energyMax);
}

bool SpendEnergy(Game& game, int amount) {
    if (game.hero.energy < static_cast<float>(amount)) return false;
    game.hero.energy -= static_cast<float>(amount);
    return true;
}
