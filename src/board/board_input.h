// Decides what taps and keys on the board mean, and which of them count now.
#pragma once

#include "data/state/grid_point.h"
#include "ui/second_press.h"

class Board;

class BoardInput {
public:
    explicit BoardInput(Board& board) : board(board) {}

    void Update(); // in each frame

private:
    void HandleTap();
    void HandleKeys();
    void HandleBackKey();
    bool HandleStepKeys();
    bool HandleActKey();
    void HandleCommandKeys();
    void ActOnStepKey(GridPoint cell);
    bool BeginAction();

    Board& board;
    SecondPress<> leavesTest;
    // A step key has selected this dangerous or final cell. The same key again acts on it.
    GridPoint askedCell;
    bool hurries = false; // that key was pressed again too soon to have seen the cell
    float steppedAt = -1; // game time of the last step by key that did not attack a monster
};
