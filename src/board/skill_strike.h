// The strike skill on a monster: a fixed blow, then an ordinary exchange if it lives.
#pragma once

class BoardController;

class SkillStrike {
public:
    explicit SkillStrike(BoardController& board) : board(board) {}

    void Strike(int column, int row);

private:
    BoardController& board;
};
