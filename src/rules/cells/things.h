// Things on the board for the hero: items to take, traps, doors, portals and talking figures.
#pragma once

#include "data/state/game.h"
#include "data/tables/thing_catalogue.h"
#include "rules/hero/ailments.h"

#include <optional>

// False: the hero stays beside the cell, because of a talking figure, a door without a key for it, or a full
// bag.
bool LetsIn(Game& game, GridPoint cell);

struct TrapHarm {
    int health = 0, eachTurn = 0; // health that it costs at once, and by poison with each turn
    int attackSteps = 0;          // lost
};
struct ThingUse {
    int kind = 0;
    int loss = 0;              // health lost to a trap, as the number over the hero says
    TrapHarm harm = {};        // what the trap has really done
    int gained = 0;            // coins, or health or energy of a potion that the hero could not carry
    AilmentTurn ailments = {}; // of a fire that starts here
};
ThingUse UseThing(Game& game, GridPoint cell, int item); // item: what was there before the hero came

// The other portal of the same colour, if any.
std::optional<GridPoint> PortalBeyond(const Game& game, int item);
void LearnNextSkill(Game& game); // the next of the three energy skills
