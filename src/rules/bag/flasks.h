// Effects of the eight flasks. They never kill the hero, because the player can't know what is in an unknown
// one.
#pragma once

#include "data/state/game.h"

namespace Flasks {

enum Flask { Bitter = 1, Health, Energy, Quenching, Weakness, Venom, Strength, Armour };

struct Draught {
    int health = 0, energy = 0; // gained; negative: lost
    bool hurts = false;         // also ends the hero's hiding
};
Draught Drink(Game& game, int flask);
bool IsWasted(const Game& game, int flask); // true: the hero already has all that it restores

} // namespace Flasks
