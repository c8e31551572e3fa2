// What lies on the board for the hero: things to take, traps, doors, portals, and figures that talk.
#pragma once

#include "data/state/game.h"
#include "data/tables/thing_catalogue.h"
#include "rules/hero/ailments.h"

#include <optional>

// False: he stays beside it, at a talking figure or a door to which he has no key.
bool LetsIn(Game& game, GridPoint cell);

struct ThingUse {
    int kind = 0;
    int loss = 0;              // that a trap names
    int drunk = 0;             // a potion that he could not carry
    AilmentTurn ailments = {}; // of a fire that he kindles
};
ThingUse UseThing(Game& game, GridPoint cell, int item); // that lay there before he came

std::optional<GridPoint> PortalBeyond(const Game& game, int item); // two and two belong together; else none
void LearnNextSkill(Game& game);                                   // of the three paid with energy
