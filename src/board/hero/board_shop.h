// The shop of the board, paid with coins.
#pragma once

#include "rules/hero/shop.h"

class Board;

class BoardShop {
public:
    explicit BoardShop(Board& board) : board(board) {}

    void Buy(Potion potion);
    void BuyUpgrade(Upgrade upgrade); // on the puzzle board
    void BuyGear(int item);           // one of ItemCatalogue::Items, on the other boards

private:
    bool Accept(Sale sale, const char* whyNot);
    void Finish();

    Board& board;
};
