// The shop of the board, paid with coins.
#pragma once

#include "board/potions.h"

class BoardController;

class BoardShop {
public:
    explicit BoardShop(BoardController& board) : board(board) {}

    void Buy(Potion potion);
    void BuyUpgrade(int upgrade); // on the first board
    void BuyCatalogueItem(int item);

private:
    BoardController& board;
};
