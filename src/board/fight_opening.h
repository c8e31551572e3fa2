// How every fight begins: who is in reach, the monster engaged, the cells that are kept while it lasts.
#pragma once

#include "engine/containers.h"
#include "engine/ref.h"

#include <string>

class BoardController;
class GameObject;

class FightOpening {
public:
    explicit FightOpening(BoardController& board) : board(board) {}

    bool newFight = true; // nobody is engaged: the next turn opens a fight
    bool firstExchange = false;
    Ref<GameObject> monsterObject, healthBar;
    bool monsterApproaches = false;      // it comes nearer over the last stretch of the way
    int originColumn = 0, originRow = 0; // the hero's cell when the turn began; reach counts from it

    bool InReach(int column, int row) const;
    void Open(int column, int row);
    void RestoreCells(); // writes back what stood on the cells of the fight

private:
    BoardController& board;
};
