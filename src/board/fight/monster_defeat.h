// A monster falls: healing, its cell, perhaps the end of the board.
#pragma once

class Board;

class MonsterDefeat {
public:
    explicit MonsterDefeat(Board& board) : board(board) {}

    void Defeat(); // the one engaged

private:
    void Heal();

    Board& board;
};
