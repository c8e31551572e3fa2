#include "rules/hero/ailments.h"

#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "data/state/level_data.h"
#include "rules/hero/hero_strength.h"
#include "rules/percent.h"

#include <algorithm>
#include <utility>

namespace {

constexpr int turnsOfFire = 4, turnsOfPoison = 12;
constexpr int poisoner = 4; // the hero class that knows poison

void TakeNow(const RuleSet& rules, int amount, int endCause) {
    InPlay.hero.health -= static_cast<float>(amount);
    if (amount > 0 && InPlay.hero.health <= 0 && rules.CountsRun) InPlay.run.endCause = endCause;
}

void TakeHealth(const RuleSet& rules, int amount, int HeroMove::*loss, int endCause) {
    if (InPlay.fight.On)
        TakeNow(rules, amount, endCause);
    else
        InPlay.hero.move.*loss += amount;
}

} // namespace

int PoisonDose(const RuleSet& rules) {
    const int dose = InPlay.hero.poisonDoses * InPlay.hero.poisonStrength;
    const bool resists = InPlay.hero.resistsPoison || InPlay.hero.poisonedHalf;
    return resists ? Percent(dose, 50, rules.HalfPoisonRounding) : dose;
}

int BurnLoss(bool firstHit) {
    const int damage = InPlay.balance.burnDamage[InPlay.worldInPlay - 1][firstHit ? 0 : 1];
    return InPlay.hero.burnsHalf ? damage / 2 : damage;
}

int StepsOfWeakening() {
    return InPlay.hero.resistsWeakening ? 1 : 2;
}

AilmentTurn TickPoison(const RuleSet& rules, int steps) {
    if (!InPlay.hero.poisoned || steps < 1) return {};
    const AilmentTurn turn = {.loss = PoisonDose(rules), .poisonOver = InPlay.hero.poisonTurns <= steps};
    TakeHealth(rules, turn.loss * std::min(steps, InPlay.hero.poisonTurns), &HeroMove::PoisonLoss,
               EndCauses::Poison);
    InPlay.hero.poisonTurns -= steps;
    if (turn.poisonOver) CurePoison();
    return turn;
}

// A fire that goes out on the way still takes health for every step, but shows only the turns it had left.
AilmentTurn TickBurn(const RuleSet& rules, int steps) {
    if (InPlay.hero.burnTurns == 0 || steps < 1) return {};
    const int turns = std::min(steps, InPlay.hero.burnTurns);
    InPlay.hero.burnTurns -= turns;
    TakeHealth(rules, BurnLoss(false) * steps, &HeroMove::BurnLoss, EndCauses::Fire);
    return {.loss = BurnLoss(false) * turns, .fireOut = InPlay.hero.burnTurns == 0};
}

AilmentTurn TickAtCell(const RuleSet& rules, GridPoint cell, int steps) {
    if (InPlay.cells.terrain[cell] != Terrains::Water) return TickBurn(rules, steps);
    AilmentTurn turn = TickBurn(rules, steps - 1);
    turn.quenched = true;
    turn.fireOut |= QuenchBurn();
    return turn;
}

AilmentTurn TickAilments(const RuleSet& rules, int steps) {
    AilmentTurn turn = TickPoison(rules, steps);
    const AilmentTurn burn = TickBurn(rules, steps);
    turn.loss += burn.loss;
    turn.fireOut = burn.fireOut;
    return turn;
}

WayLosses TakeWayLosses(const RuleSet& rules) {
    const WayLosses losses = {std::exchange(InPlay.hero.move.PoisonLoss, 0),
                              std::exchange(InPlay.hero.move.BurnLoss, 0)};
    TakeNow(rules, losses.poison, EndCauses::Poison);
    TakeNow(rules, losses.burn, EndCauses::Fire);
    return losses;
}

void WeakenHero(const RuleSet& rules) {
    ++InPlay.hero.weakenings;
    ChangeAttack(rules, -StepsOfWeakening());
}

void LiftWeakening(const RuleSet& rules) {
    ChangeAttack(rules, std::exchange(InPlay.hero.weakenings, 0) * StepsOfWeakening());
}

void PoisonHero(int strength) {
    InPlay.hero.poisoned = true;
    InPlay.hero.poisonStrength = std::max(InPlay.hero.poisonStrength, strength);
    ++InPlay.hero.poisonDoses;
    InPlay.hero.poisonTurns = InPlay.hero.heroClass == poisoner ? turnsOfPoison / 2 : turnsOfPoison;
}

void CurePoison() {
    InPlay.hero.poisoned = false;
    InPlay.hero.poisonDoses = InPlay.hero.poisonStrength = 0;
}

void LiftAilments(const RuleSet& rules) {
    LiftWeakening(rules);
    CurePoison();
}

void CatchFire() {
    InPlay.hero.burnTurns = turnsOfFire;
    InPlay.hero.move.CaughtFire = true;
}

int TakeFirstHit(const RuleSet& rules) {
    if (!std::exchange(InPlay.hero.move.CaughtFire, false) || InPlay.hero.burnTurns == 0) return 0;
    const int loss = BurnLoss(true);
    LoseHealth(rules, loss, EndCauses::Fire);
    return loss;
}

bool QuenchBurn() {
    return std::exchange(InPlay.hero.burnTurns, 0) != 0;
}

int Regenerate() {
    if (!InPlay.hero.regenerates) return 0;
    int amount = PercentUp(InPlay.hero.healthMax, 20);
    if (InPlay.fight.On) amount = PercentUp(static_cast<float>(amount), 20);
    InPlay.hero.regenerates = --InPlay.hero.regenerationTurns > 0;
    return HealHero(static_cast<float>(amount));
}
