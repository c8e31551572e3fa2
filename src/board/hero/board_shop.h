// The shop of the board, paid with coins.
#pragma once

#include "board/hero/potions.h"

class Board;

// Three things to wear; the last four are what the hero classes find as the third.
enum class Upgrade { Attack, Defence, SecondDefence, MonsterMalus, VictoryHeal, Energy };

class BoardShop {
public:
    explicit BoardShop(Board& board) : board(board) {}

    void Buy(Potion potion);
    void BuyUpgrade(Upgrade upgrade); // on the puzzle board
    void BuyGear(int item);           // of the catalogue, on the others

private:
    bool Pay(int price, bool available); // in coins
    void Finish();

    Board& board;
};
