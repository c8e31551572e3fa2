// The hero's ailments (weakening, poison and fire) and the regeneration that heals him turn by turn.
#pragma once

#include "data/state/game.h"

// Result of poison and fire over some steps. In a fight the health is lost at once, otherwise by
// TakeWayLosses.
struct AilmentTurn {
    int loss = 0;   // as the panel shows it
    int byFire = 0; // the part of it that fire took
    bool fireOut = false;
    bool quenched = false; // the hero stood in water, whether he burned or not

    AilmentTurn& operator+=(const AilmentTurn& other);
    bool operator==(const AilmentTurn&) const = default;
};
AilmentTurn TickPoison(Game& game, int steps);
AilmentTurn TickBurn(Game& game, int steps);
AilmentTurn TickAtCell(Game& game, GridPoint cell, int steps); // fire only; water on the cell puts it out

WayLosses TakeWayLosses(Game& game); // takes the health lost on the way; call it when the hero has arrived

int PoisonDose(const Game& game);              // health that the hero's poison takes with each step
int BurnLoss(const Game& game, bool firstHit); // firstHit: when the hero catches fire; false: with each step
int StepsOfWeakening(const Game& game);        // attack steps that each weakening takes

void WeakenHero(Game& game);
void LiftWeakening(Game& game);
void PoisonHero(Game& game, int strength); // adds a dose; all doses are as strong as the strongest
void CurePoison(Game& game);
void LiftAilments(Game& game); // weakening and poison

void CatchFire(Game& game);
// The hit of a fire that the hero has caught since his last step. 0: none, or the fire is out already.
int TakeFirstHit(Game& game);
bool QuenchBurn(Game& game); // true: the hero was burning

int Regenerate(Game& game); // returns the health gained in this turn
