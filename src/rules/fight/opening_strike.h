// Carries out the strike that the hero has prepared for the start of a fight.
#pragma once

#include "data/state/game.h"

struct OpeningStrike {
    int action = 0; // the action used up for it; 0: no strike
    int damage = 0;
    bool changesPlaces = false; // hero and monster have swapped cells
};
OpeningStrike TakeOpeningStrike(Game& game); // on game.foe, before the first throw
