// The three skills paid with energy: 0 break, 1 cure, 2 strike.
#pragma once

#include "data/state/grid_point.h"

class Board;

class EnergySkills {
public:
    explicit EnergySkills(Board& board) : board(board) {}

    void Press(int skill);          // arms it or takes it back; the cure works at once
    void Spend(int skill);          // the armed skill was used: its marks go
    void ShowArmed();               // on a board that goes on
    void ClearCell(GridPoint cell); // an armed break on something that lies there
    void BlastCell(GridPoint cell); // an armed strike on burning ground

private:
    void Arm(int skill);
    void Cure();

    Board& board;
};
