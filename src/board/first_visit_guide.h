// Pages that explain the game when the first level is played for the first time.
#pragma once

#include "engine/base/containers.h"
#include "engine/objects/ref.h"

class Board;
class GameObject;

class FirstVisitGuide {
public:
    explicit FirstVisitGuide(Board& board) : board(board) {}

    // Set by scenes.
    Ref<GameObject> panel;
    List<Ref<GameObject>> pages;

    void Start(); // shows the first page when it is due; the board waits until the last is passed
    void NextPage();

private:
    Board& board;
    int page = 0;
};
