// The fight without dice: one exchange of blows a turn.
#pragma once

class BoardController;

class PlainFight {
public:
    explicit PlainFight(BoardController& board) : board(board) {}

    // Walks to the monster first when it is out of reach.
    void ResolveFight(int column, int row);

private:
    BoardController& board;
};
