// Decides what taps and keys on the board mean, and which of them count now.
#pragma once

#include "data/state/grid_point.h"

#include <functional>

class Board;

struct KeyCommand {
    const char* key;
    bool isAvailable;
    std::function<void()> act;
    const char* about = nullptr; // the card to show
};

class BoardInput {
public:
    explicit BoardInput(Board& board) : board(board) {}

    void Update();               // in each frame
    bool BackLeavesTest() const; // true while a board of the board editor is tried out

private:
    void HandleTap();
    bool TapCounts();
    void HandleKeys();
    void HandleBackKey();
    bool HandleStepKeys();
    bool HandleActKey();
    void HandleCommandKeys();
    void ActOnStepKey(GridPoint cell);
    void ActOnSelected();
    bool BeginAction();

    Board& board;
    bool tapWaits = false; // a finger has come down and has not acted yet
};
