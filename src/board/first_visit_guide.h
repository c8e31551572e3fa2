// Pages that explain the game as the first level begins: on the journey at the first visit, on the puzzle
// board each time.
#pragma once

#include "engine/base/containers.h"
#include "engine/objects/prefab.h"

class Board;

class FirstVisitGuide {
public:
    explicit FirstVisitGuide(Board& board) : board(board) {}

    List<Ref<Prefab>> pages; // set by scenes

    void Start(); // shows the pages if they are due, and then the name of the board
    // Call it when the player has closed the help. If the program ends before that, the guide appears again.
    void MarkRead();

private:
    Board& board;
};
