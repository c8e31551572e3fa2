// The level numbers on monsters and on the hero.
#pragma once

#include "engine/ref.h"

class BoardController;
class GameObject;

class LevelDigits {
public:
    explicit LevelDigits(BoardController& board) : board(board) {}

    void ShowOnMonster(const Ref<GameObject>& monster, int level, int kind);
    void ShowOnHero();

private:
    BoardController& board;
};
