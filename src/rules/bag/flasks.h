// What the eight flasks do to who drinks them. He cannot know beforehand, so none is ever his end.
#pragma once

#include "data/state/game.h"

namespace Flasks {

enum Flask { Bitter = 1, Health, Energy, Quenching, Weakness, Venom, Strength, Armour };

struct Draught {
    int health = 0, energy = 0; // gained, or lost
    bool hurts = false;         // and he is seen, if he hid
};
Draught Drink(Game& game, int flask);
bool IsWasted(const Game& game, int flask); // he has already what it gives back

} // namespace Flasks
