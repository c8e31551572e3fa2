// Drinking what the hero carries.
#pragma once

class BoardController;

enum class Potion { Health, Energy, BigHeal };

class Potions {
public:
    explicit Potions(BoardController& board) : board(board) {}

    void Use(Potion potion);

private:
    void UseBigHeal();

    BoardController& board;
};
