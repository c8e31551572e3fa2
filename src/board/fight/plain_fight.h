// The fight without dice: one exchange of blows a turn.
#pragma once

#include "data/state/grid_point.h"

class Board;
struct PlainTurn;

class PlainFight {
public:
    explicit PlainFight(Board& board) : board(board) {}

    // Walks to the monster first when it is out of reach.
    void ResolveFight(GridPoint cell);

private:
    void WalkTo(GridPoint cell);
    void Show(const PlainTurn& turn);
    void ShowAilments(int loss);
    void ShowMonsterBlow(const PlainTurn& turn);

    Board& board;
};
