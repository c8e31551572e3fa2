// Drinking what the hero carries.
#pragma once

class Board;

enum class Potion { Health, Energy, BigHeal };

class Potions {
public:
    explicit Potions(Board& board) : board(board) {}

    void Use(Potion potion);

private:
    void UseBigHeal();

    Board& board;
};
