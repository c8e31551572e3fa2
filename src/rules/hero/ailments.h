// Weakening, poison and fire on the hero, and what heals him turn by turn.
#pragma once

#include "data/state/game.h"

// What poison and fire did in some steps. In a fight they take his health at once, else when he has arrived.
struct AilmentTurn {
    int loss = 0; // as the panel tells it
    bool poisonOver = false, fireOut = false;
    bool quenched = false; // by water, whether he burned or not

    AilmentTurn& operator+=(const AilmentTurn& other);
    bool operator==(const AilmentTurn&) const = default;
};
AilmentTurn TickPoison(Game& game, int steps);
AilmentTurn TickBurn(Game& game, int steps);
AilmentTurn TickAtCell(Game& game, GridPoint cell, int steps); // fire; water there ends it
AilmentTurn TickAilments(Game& game, int steps);               // both

WayLosses TakeWayLosses(Game& game); // now that he has arrived

int PoisonDose(const Game& game);               // health that the poison in his blood takes with each step
int PoisonLoss(const Game& game, int strength); // that poison of this strength would take
int BurnLoss(const Game& game, bool firstHit);  // health that fire takes at once, and then with each step
int StepsOfWeakening(const Game& game);         // that each weakening takes from his attack

void WeakenHero(Game& game);
void LiftWeakening(Game& game);
void PoisonHero(Game& game, int strength); // one dose more; the strongest so far decides how each works
void CurePoison(Game& game);
void LiftAilments(Game& game); // weakening and poison

void CatchFire(Game& game);
int TakeFirstHit(Game& game); // health lost to a fire that has just caught him; 0: it went out, or none
bool QuenchBurn(Game& game);  // true: he burned

int Regenerate(Game& game); // health gained, while it lasts
