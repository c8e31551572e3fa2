// A monster falls: healing, its cell, perhaps the end of the board.
#pragma once

class BoardController;

class MonsterDefeat {
public:
    explicit MonsterDefeat(BoardController& board) : board(board) {}

    void Defeat(); // the one engaged

private:
    void Heal();

    BoardController& board;
};
