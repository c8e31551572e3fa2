// The monster of the fight falls: what it pays, and what follows.
#pragma once

#include "data/state/game.h"

#include <optional>

struct Victory {
    bool levelUp = false;               // at once; on most boards the player chooses what grows
    int healed = 0;                     // by gear and skill
    bool endsBoard = false;             // it was the boss, or the last one
    bool leavesSomething = false;       // where it stood
    std::optional<GridPoint> exit = {}; // that opens: in a run a won board ends when he goes
};
Victory DefeatFoe(Game& game);
