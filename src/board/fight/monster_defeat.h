// A monster has fallen: what it paid is shown, and perhaps it was the end of the board.
#pragma once

#include "engine/base/maths.h"

class Board;
struct Victory;

class MonsterDefeat {
public:
    explicit MonsterDefeat(Board& board) : board(board) {}

    void Show(const Victory& victory); // over the one that was engaged

private:
    void ShowGains(Vector3 place);
    void ShowLevelUp();
    void ShowHeal(int healed);

    Board& board;
};
