// Shows what happens on a cell with an item.
#pragma once

#include "data/state/grid_point.h"

class Board;
struct ThingUse;

class CellItems {
public:
    explicit CellItems(Board& board) : board(board) {}

    // To be called before he sets out: things happen when he is there.
    void Enter(GridPoint cell);
    void UseHere(); // he waits on a stand, a sign or a portal: once more

private:
    void Show(const ThingUse& use, GridPoint cell);
    void ShowTaken(int kind, int drunk);
    void ShowTrap(const ThingUse& use);
    void OpenStand(int kind, int number);

    Board& board;
};
