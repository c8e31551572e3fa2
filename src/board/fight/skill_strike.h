// The strike skill on a monster: a fixed blow, then an ordinary exchange if it lives.
#pragma once

#include "data/state/grid_point.h"

class Board;
struct SkillBlow;

class SkillStrike {
public:
    explicit SkillStrike(Board& board) : board(board) {}

    void Strike(GridPoint cell);
    void Show(const SkillBlow& blow);

private:
    Board& board;
};
