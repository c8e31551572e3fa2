// Puts the result of a choice on its cell: an item, a monster, or something for the hero's bag.
#pragma once

#include "data/state/cell.h"
#include "data/state/grid_point.h"

#include <string>

class Board;

class CellRewards {
public:
    explicit CellRewards(Board& board) : board(board) {}

    static bool IsReward(const std::string& reward);
    void Apply(const std::string& reward, GridPoint cell);
    // The monster that the figure turns into, or that looks like it: "mon231" is of kind 3, "hero21" a person
    // who fights.
    void Summon(int level, const std::string& look, GridPoint cell);
    static CellRecord MonsterOf(const std::string& look);

private:
    Board& board;
};
