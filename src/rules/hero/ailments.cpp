#include "rules/hero/ailments.h"

#include "data/state/game.h"
#include "data/state/kinds.h"
#include "data/tables/balance.h"
#include "data/tables/rule_set.h"
#include "rules/hero/hero_strength.h"
#include "rules/percent.h"

#include <algorithm>
#include <utility>

namespace {

constexpr int turnsOfFire = 4, turnsOfPoison = 12;

void TakeByAilment(Game& game, int amount, int WayLosses::*loss, int endCause) {
    if (game.fight.on)
        TakeHealth(game, amount, endCause);
    else
        game.hero.wayLosses.*loss += amount;
}

} // namespace

AilmentTurn& AilmentTurn::operator+=(const AilmentTurn& other) {
    loss += other.loss;
    byFire += other.byFire;
    fireOut |= other.fireOut;
    quenched |= other.quenched;
    return *this;
}

int PoisonDose(const Game& game) {
    const int strength = game.hero.poisonDoses * game.hero.poisonStrength;
    const bool resists = game.hero.resistsPoison || game.hero.bonuses.poisonedHalf;
    return resists ? Percent(strength, 50, game.Rules().halfPoisonRounding) : strength;
}

int BurnLoss(const Game& game, bool firstHit) {
    const int damage = BalanceOf(game).burnDamage[game.worldInPlay - 1][firstHit ? 0 : 1];
    return game.hero.bonuses.burnsHalf ? damage / 2 : damage;
}

int StepsOfWeakening(const Game& game) {
    return game.hero.resistsWeakening ? 1 : 2;
}

AilmentTurn TickPoison(Game& game, int steps) {
    if (game.hero.poisonDoses == 0 || steps < 1) return {};
    const int dose = PoisonDose(game);
    TakeByAilment(game, dose * std::min(steps, game.hero.poisonTurns), &WayLosses::poison, EndCauses::Poison);
    game.hero.poisonTurns -= steps;
    if (game.hero.poisonTurns <= 0) CurePoison(game);
    return {.loss = dose};
}

// If the fire goes out during these steps, the hero still loses health for all of them, but is told only of
// the turns that were left.
AilmentTurn TickBurn(Game& game, int steps) {
    if (game.hero.burnTurns == 0 || steps < 1) return {};
    if (game.hero.burnTurns == 1) game.hero.caughtFire = false; // it is out before its first hit
    const int turns = std::min(steps, game.hero.burnTurns);
    game.hero.burnTurns -= turns;
    TakeByAilment(game, BurnLoss(game, false) * steps, &WayLosses::burn, EndCauses::Fire);
    const int loss = BurnLoss(game, false) * turns;
    return {.loss = loss, .byFire = loss, .fireOut = game.hero.burnTurns == 0};
}

AilmentTurn TickAtCell(Game& game, GridPoint cell, int steps) {
    if (game.cells.terrain[cell] != Terrains::Water) return TickBurn(game, steps);
    AilmentTurn turn = TickBurn(game, steps - 1);
    const bool wasHit = game.hero.caughtFire && steps > 1; // by the fire, before he came to the water
    turn.quenched = true;
    turn.fireOut |= QuenchBurn(game);
    game.hero.caughtFire = wasHit;
    return turn;
}

WayLosses TakeWayLosses(Game& game) {
    const WayLosses losses = std::exchange(game.hero.wayLosses, {});
    TakeHealth(game, losses.poison, EndCauses::Poison);
    TakeHealth(game, losses.burn, EndCauses::Fire);
    return losses;
}

void WeakenHero(Game& game) {
    ++game.hero.weakenings;
    RecomputeHero(game);
}

void LiftWeakening(Game& game) {
    game.hero.weakenings = 0;
    RecomputeHero(game);
}

void PoisonHero(Game& game, int strength) {
    game.hero.poisonStrength = std::max(game.hero.poisonStrength, strength);
    ++game.hero.poisonDoses;
    const bool knowsPoison = game.hero.heroClass == HeroKinds::Rogue;
    game.hero.poisonTurns = knowsPoison ? turnsOfPoison / 2 : turnsOfPoison;
}

void CurePoison(Game& game) {
    game.hero.poisonDoses = game.hero.poisonStrength = 0;
}

void LiftAilments(Game& game) {
    LiftWeakening(game);
    CurePoison(game);
}

void CatchFire(Game& game) {
    game.hero.burnTurns = turnsOfFire;
    game.hero.caughtFire = true;
}

int TakeFirstHit(Game& game) {
    if (!std::exchange(game.hero.caughtFire, false)) return 0;
    const int loss = BurnLoss(game, true);
    LoseHealth(game, loss, EndCauses::Fire);
    return loss;
}

bool QuenchBurn(Game& game) {
    game.hero.caughtFire = false;
    return std::exchange(game.hero.burnTurns, 0) != 0;
}

int Regenerate(Game& game) {
    if (game.hero.regenerationTurns == 0) return 0;
    int amount = PercentUp(game.hero.healthMax, 20);
    if (game.fight.on) amount = PercentUp(static_cast<float>(amount), 20);
    --game.hero.regenerationTurns;
    return HealHero(game, static_cast<float>(amount));
}
