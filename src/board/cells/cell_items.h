// What happens on a cell with an item.
#pragma once

#include "data/state/grid_point.h"

class Board;

class CellItems {
public:
    explicit CellItems(Board& board) : board(board) {}

    // False: he stays beside it, at a talking figure or a door to which he has no key.
    bool LetsIn(GridPoint cell) const;
    // To be called before he sets out: things happen when he is there.
    void Enter(GridPoint cell);

private:
    void TakeUp(int kind);
    void SpringTrap(int kind);
    void OpenDoor(int colour);
    void OpenStand(int kind, int number);

    Board& board;
};
