// The level numbers on monsters and on the hero.
#pragma once

#include "engine/objects/ref.h"

class Board;
class GameObject;

class LevelDigits {
public:
    // Show this level, whatever the game's state says.
    static void ShowOnFigure(const Ref<GameObject>& hero, int level);
    static void ShowOnBody(const Ref<GameObject>& monster, int level);

    explicit LevelDigits(Board& board) : board(board) {}

    void ShowOnMonster(const Ref<GameObject>& monster, int level); // level: within the monster's world
    void ShowOnHero();

private:
    Board& board;
};
