// Uncovers the board around the hero, who heals a little with each new cell.
#pragma once

#include "data/state/game.h"

struct OpenedCell {
    GridPoint cell, from; // from: the middle of the block that was uncovered
    int healed;           // 0: the hero had full health
};
List<OpenedCell> Uncover(Game& game, GridPoint cell); // this cell and the eight around it
// The same around each cell of the way except the last.
List<OpenedCell> UncoverAlong(Game& game, const List<GridPoint>& way);
// The same without healing, for the start of a board.
List<GridPoint> OpenAround(Game& game, GridPoint cell);

// For the cell that the hero has just reached: first the hit of a fire that he has just caught, then
// uncovering, which heals. Check for death only after both.
struct Uncovered {
    int firstHit = 0;
    List<OpenedCell> opened = {};
};
Uncovered UncoverAroundHero(Game& game);
