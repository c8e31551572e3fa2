// Shows the defeat of a monster and what the hero gains, and ends the board if it was the last one.
#pragma once

#include "engine/base/maths.h"

class Board;
struct Victory;

class MonsterDefeat {
public:
    explicit MonsterDefeat(Board& board) : board(board) {}

    void Show(const Victory& victory); // for the monster of the fight

private:
    void ShowGains(Vector3 place);
    void ShowLevelUp();
    void ShowHeal(int healed);

    Board& board;
};
