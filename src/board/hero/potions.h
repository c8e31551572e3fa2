// Drinking what the hero carries.
#pragma once

#include "rules/hero/potions.h"
#include "ui/second_press.h"

class Board;

class Potions {
public:
    explicit Potions(Board& board) : board(board) {}

    void Use(Potion potion);

private:
    Board& board;
    SecondPress<Potion> waste; // of a potion that he doesn't need
};
