// The strike skill on a monster: a fixed blow, then an ordinary exchange if it lives.
#pragma once

#include "data/tables/rule_set.h"

class Board;

class SkillStrike {
public:
    explicit SkillStrike(Board& board) : board(board) {}

    void Strike(int column, int row);
    static int Damage(const RuleSet& rules); // to the monster engaged

private:
    Board& board;
};
