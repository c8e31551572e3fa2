// The hero uncovers the board around him, and recovers a little with each cell.
#pragma once

#include "data/state/game.h"

struct OpenedCell {
    GridPoint cell, from; // the latter is in the middle of what he uncovered
    int healed;           // 0: he was well already
};
List<OpenedCell> Uncover(Game& game, GridPoint cell);                  // and the eight around it
List<OpenedCell> UncoverAlong(Game& game, const List<GridPoint>& way); // but not around its last cell
List<GridPoint> OpenAround(Game& game, GridPoint cell);                // without healing, as at the beginning

// He has come to a cell, and sees what is around it. Before that he feels the fire that has just caught him;
// what he recovers in the same moment may still save him.
struct Look {
    int firstHit = 0;
    List<OpenedCell> opened = {};
};
Look LookAround(Game& game);
