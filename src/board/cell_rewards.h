// Puts the result of a choice on its cell: an item, a monster, or something for the hero's bag.
#pragma once

#include <string>

class BoardController;

class CellRewards {
public:
    explicit CellRewards(BoardController& board) : board(board) {}

    void Apply(const std::string& reward, int column, int row);
    void Summon(int level, const std::string& code, int column, int row);

private:
    BoardController& board;
};
