// The three skills paid with energy: 0 break, 1 cure, 2 strike.
#pragma once

#include "rules/hero/deeds.h"

class Board;

class EnergySkills {
public:
    explicit EnergySkills(Board& board) : board(board) {}

    void Press(int skill);                 // arms it or takes it back; the cure works at once
    void UseOn(GridPoint cell, Deed deed); // an armed one, on what lies there
    void ShowArmed();                      // on a board that goes on
    void ShowSpent(int skill);             // it is not armed any more: its marks go

private:
    Board& board;
};
