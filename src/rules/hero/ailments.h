// Weakening, poison and fire on the hero, and what heals him turn by turn.
#pragma once

#include "data/state/grid_point.h"
#include "data/tables/rule_set.h"

// What poison and fire did in some steps. In a fight they take his health at once, else when he has arrived.
struct AilmentTurn {
    int loss = 0; // as the panel tells it
    bool poisonOver = false, fireOut = false;
    bool quenched = false; // by water, whether he burned or not
};
AilmentTurn TickPoison(const RuleSet& rules, int steps);
AilmentTurn TickBurn(const RuleSet& rules, int steps);
AilmentTurn TickAtCell(const RuleSet& rules, GridPoint cell, int steps); // fire; water there ends it
AilmentTurn TickAilments(const RuleSet& rules, int steps);               // both

// What they took on the way, now that he has arrived.
struct WayLosses {
    int poison = 0, burn = 0;
};
WayLosses TakeWayLosses(const RuleSet& rules);

int PoisonDose(const RuleSet& rules); // health that the poison in his blood takes with each step
int BurnLoss(bool firstHit);          // health that fire takes at once, and then with each step
int StepsOfWeakening();               // that each weakening takes from his attack

void WeakenHero(const RuleSet& rules);
void LiftWeakening(const RuleSet& rules);
void PoisonHero(int strength); // one dose more; the strongest so far decides how each of them works
void CurePoison();
void LiftAilments(const RuleSet& rules); // weakening and poison

void CatchFire();
int TakeFirstHit(
    const RuleSet& rules); // health lost to a fire that has just caught him; 0: it went out, or none
bool QuenchBurn();         // true: he burned

int Regenerate(); // health gained, while it lasts
