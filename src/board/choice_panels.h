// The panels in which talking figures offer two things, some at a price.
#pragma once

class BoardController;

class ChoicePanels {
public:
    explicit ChoicePanels(BoardController& board) : board(board) {}

    int column = 0, row = 0; // the figure's cell

    void Start();                              // hides them
    void Open(int panel, int column, int row); // 1 to 5
    void Choose(int panel, int option);
    void Close(int panel);

private:
    BoardController& board;
};
