// A strike that the hero has prepared for the start of his next fight.
#pragma once

#include "data/state/game.h"

struct OpeningStrike {
    int action = 0; // that prepared it, 0 none; it is used up
    int damage = 0;
    bool changesPlaces = false; // hero and monster have
};
OpeningStrike TakeOpeningStrike(Game& game); // on the monster engaged, before the first throw
