// Removes the defeated monster and gives the hero his rewards.
#pragma once

#include "data/state/game.h"

#include <optional>

struct Victory {
    bool levelUp = false;               // at most one; only where the player doesn't choose what grows
    int healed = 0;                     // by gear and skills
    bool endsBoard = false;             // it was a boss, the first of several, or the last monster
    bool leavesSomething = false;       // an item is on the monster's cell
    std::optional<GridPoint> exit = {}; // where an exit opens: the board ends when the hero leaves by it
};
Victory DefeatFoe(Game& game);
bool HasExit(const Game& game); // true: the boss is defeated
// For boards that players make. False: there is no monster on the board, and no figure on it can call one.
bool CanBeWon(Game& game);
