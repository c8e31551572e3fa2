// Lets the hero drink the potions that he carries.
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
    SecondPress<Potion> waste; // confirms drinking a potion that the hero doesn't need
};
