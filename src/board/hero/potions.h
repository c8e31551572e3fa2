// Lets the hero drink the potions that he carries.
#pragma once

#include "rules/hero/potions.h"

class Board;

class Potions {
public:
    explicit Potions(Board& board) : board(board) {}

    void Use(Potion potion);

private:
    Board& board;
};
