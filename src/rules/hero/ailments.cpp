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
    GameState.Health -= static_cast<float>(amount);
    if (amount > 0 && GameState.Health <= 0 && rules.CountsRun) GameState.EndCause = endCause;
}

void TakeHealth(const RuleSet& rules, int amount, int HeroMove::*loss, int endCause) {
    if (GameState.Fight.On)
        TakeNow(rules, amount, endCause);
    else
        GameState.Move.*loss += amount;
}

} // namespace

int PoisonDose(const RuleSet& rules) {
    const int dose = GameState.PoisonStackCount * GameState.PoisonStrength;
    const bool resists = GameState.HeroResistsPoison || GameState.PoisonDamageHalved;
    return resists ? Percent(dose, 50, rules.HalfPoisonRounding) : dose;
}

int BurnLoss(bool firstHit) {
    const int damage = LevelData.BurnDamage[GameState.CurrentWorld - 1][firstHit ? 0 : 1];
    return GameState.BurnDamageHalved ? damage / 2 : damage;
}

int StepsOfWeakening() {
    return GameState.HeroResistsWeakening ? 1 : 2;
}

AilmentTurn TickPoison(const RuleSet& rules, int steps) {
    if (!GameState.Poisoned || steps < 1) return {};
    const AilmentTurn turn = {.loss = PoisonDose(rules), .poisonOver = GameState.PoisonTurns <= steps};
    TakeHealth(rules, turn.loss * std::min(steps, GameState.PoisonTurns), &HeroMove::PoisonLoss,
               EndCauses::Poison);
    GameState.PoisonTurns -= steps;
    if (turn.poisonOver) CurePoison();
    return turn;
}

// A fire that goes out on the way still takes health for every step, but shows only the turns it had left.
AilmentTurn TickBurn(const RuleSet& rules, int steps) {
    if (GameState.BurnTurns == 0 || steps < 1) return {};
    const int turns = std::min(steps, GameState.BurnTurns);
    GameState.BurnTurns -= turns;
    TakeHealth(rules, BurnLoss(false) * steps, &HeroMove::BurnLoss, EndCauses::Fire);
    return {.loss = BurnLoss(false) * turns, .fireOut = GameState.BurnTurns == 0};
}

AilmentTurn TickAtCell(const RuleSet& rules, GridPoint cell, int steps) {
    if (LevelData.CellTerrain[cell] != Terrains::Water) return TickBurn(rules, steps);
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
    const WayLosses losses = {std::exchange(GameState.Move.PoisonLoss, 0),
                              std::exchange(GameState.Move.BurnLoss, 0)};
    TakeNow(rules, losses.poison, EndCauses::Poison);
    TakeNow(rules, losses.burn, EndCauses::Fire);
    return losses;
}

void WeakenHero(const RuleSet& rules) {
    ++GameState.WeakenCount;
    ChangeAttack(rules, -StepsOfWeakening());
}

void LiftWeakening(const RuleSet& rules) {
    ChangeAttack(rules, std::exchange(GameState.WeakenCount, 0) * StepsOfWeakening());
}

void PoisonHero(int strength) {
    GameState.Poisoned = true;
    GameState.PoisonStrength = std::max(GameState.PoisonStrength, strength);
    ++GameState.PoisonStackCount;
    GameState.PoisonTurns = GameState.HeroClass == poisoner ? turnsOfPoison / 2 : turnsOfPoison;
}

void CurePoison() {
    GameState.Poisoned = false;
    GameState.PoisonStackCount = GameState.PoisonStrength = 0;
}

void LiftAilments(const RuleSet& rules) {
    LiftWeakening(rules);
    CurePoison();
}

void CatchFire() {
    GameState.BurnTurns = turnsOfFire;
    GameState.Move.CaughtFire = true;
}

int TakeFirstHit(const RuleSet& rules) {
    if (!std::exchange(GameState.Move.CaughtFire, false) || GameState.BurnTurns == 0) return 0;
    const int loss = BurnLoss(true);
    LoseHealth(rules, loss, EndCauses::Fire);
    return loss;
}

bool QuenchBurn() {
    return std::exchange(GameState.BurnTurns, 0) != 0;
}

int Regenerate() {
    if (!GameState.RegenerationOn) return 0;
    int amount = PercentUp(GameState.HealthMax, 20);
    if (GameState.Fight.On) amount = PercentUp(static_cast<float>(amount), 20);
    GameState.RegenerationOn = --GameState.RegenerationTurns > 0;
    return HealHero(static_cast<float>(amount));
}
