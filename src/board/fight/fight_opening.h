// What all fights share: who is in reach, the monster engaged, and the cells that are kept while it lasts.
#pragma once

#include "engine/base/containers.h"
#include "engine/objects/ref.h"
#include "rules/cells/path_finder.h"

#include <string>

class Board;
class GameObject;

class FightOpening {
public:
    explicit FightOpening(Board& board) : board(board) {}

    bool newFight = true;           // nobody is engaged: the next turn opens a fight
    bool firstExchange = false;     // the monster's bite or breath is still to come
    bool monsterApproaches = false; // it comes nearer over the last stretch of the way
    GridPoint origin;               // the hero's cell when the turn began; reach counts from it
    Ref<GameObject> monsterObject, healthBar;

    bool InReach(GridPoint cell) const;
    void Open(GridPoint cell);
    // The monster comes a cell nearer instead of striking. False when it stands beside him, or does not move.
    bool Approach();
    void ShowHealth(); // on the bar over the monster
    void Close();      // what stood on the cells of the fight is there again
    void BreakOff();   // the monster as well: nobody has won

private:
    struct KeptCell {
        GridPoint place;
        std::string text;
    };
    void Keep(GridPoint cell);

    Board& board;
    List<KeptCell> keptCells;
    GridPoint home; // of the monster, before it came nearer
};
