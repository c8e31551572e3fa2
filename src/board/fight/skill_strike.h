// The strike skill on a monster: a fixed blow, then an ordinary exchange if it lives.
#pragma once

#include "data/state/grid_point.h"
#include "data/tables/rule_set.h"

class Board;

class SkillStrike {
public:
    explicit SkillStrike(Board& board) : board(board) {}

    void Strike(GridPoint cell);
    static int Damage(const RuleSet& rules); // to the monster engaged

private:
    Board& board;
};
