// What happens on a cell with an item.
#pragma once

class BoardController;

class CellItems {
public:
    explicit CellItems(BoardController& board) : board(board) {}

    void Enter(int column, int row); // along the requested way

private:
    BoardController& board;
};
