// Removes the defeated monster and gives the hero his rewards.
#pragma once

#include "data/state/game.h"

#include <optional>

struct Victory {
    bool levelUp = false;               // only where the player doesn't choose what grows
    int healed = 0;                     // by gear and skills
    bool endsBoard = false;             // it was the boss or the last monster
    bool leavesSomething = false;       // an item is on the monster's cell
    std::optional<GridPoint> exit = {}; // where an exit opens: the board ends when the hero leaves by it
};
Victory DefeatFoe(Game& game);
bool HasExit(const Game& game); // true: the boss is defeated
// False: there is no monster on the board, and none can come that ends it. For boards that players make.
bool CanBeWon(Game& game);
