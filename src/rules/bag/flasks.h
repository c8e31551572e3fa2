// Effects of the eight flasks. Two of them can kill the hero.
#pragma once

#include "data/state/game.h"

namespace Flasks {

enum Flask { Bitter = 1, Health, Energy, Quenching, Weakness, Venom, Strength, Armour };

struct Draught {
    int health = 0, energy = 0; // gained; negative: lost
    bool hurts = false;         // also ends the hero's hiding
    bool quenches = false;      // it put out a fire
};
Draught Drink(Game& game, int flask);

} // namespace Flasks
