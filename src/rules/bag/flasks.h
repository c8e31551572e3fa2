// Carries out the effects of a flask.
#pragma once

#include "data/state/game.h"

struct Draught {
    int health = 0, energy = 0; // gained; negative: lost
    int eachTurn = 0;           // health that its poison costs with each turn
    bool quenched = false;      // it put out a fire
};
Draught DrinkFlask(Game& game, int flask); // the hero may die of it
int WorstLoss(const Game& game);           // the most health that a flask or scroll takes at once
