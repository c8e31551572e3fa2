// Drinking what the hero carries.
#pragma once

#include "rules/hero/potions.h"

class Board;

class Potions {
public:
    explicit Potions(Board& board) : board(board) {}

    void Use(Potion potion);

private:
    Board& board;
    float refused = -100; // when he was told that he needs none
};
