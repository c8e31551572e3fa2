// Pages that explain the game when the first level is played for the first time.
#pragma once

#include "engine/base/containers.h"
#include "engine/objects/prefab.h"

class Board;

class FirstVisitGuide {
public:
    explicit FirstVisitGuide(Board& board) : board(board) {}

    List<Ref<Prefab>> pages; // set by scenes

    void Start(); // shows the first page when it is due; the name of the board comes after the last
    // The player has closed the help for this kind of board. If the program ends before that, the help comes
    // back.
    void MarkRead();

private:
    Board& board;
};
