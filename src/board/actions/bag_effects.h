// Applies flasks and scrolls to the hero, and shows what they do.
#pragma once

#include "rules/bag/flasks.h"

class DiceBoard;

class BagEffects {
public:
    explicit BagEffects(DiceBoard& board) : board(board) {}

    void Drink(int flask); // 1 to 8
    void Read(int scroll); // 1 to 30

private:
    void Show(const Flasks::Draught& draught);

    DiceBoard& board;
};
