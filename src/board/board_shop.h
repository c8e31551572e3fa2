// The shop of the board, paid with coins.
#pragma once

#include "board/potions.h"

class BoardController;

// Three things to wear; the last four are what the hero classes find as the third.
enum class Upgrade { Attack, Defence, SecondDefence, MonsterMalus, VictoryHeal, Energy };

class BoardShop {
public:
    explicit BoardShop(BoardController& board) : board(board) {}

    void Buy(Potion potion);
    void BuyUpgrade(Upgrade upgrade); // on the first board

private:
    bool Pay(int price, bool available); // in coins
    void Finish();

    BoardController& board;
};
