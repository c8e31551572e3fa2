// The picture that tells what is armed and waits for its target.
#pragma once

#include "engine/containers.h"
#include "engine/ref.h"

class BoardController;
class GameObject;
class Texture2D;

class HintBoard {
public:
    explicit HintBoard(BoardController& board) : board(board) {}

    // Set by scenes.
    Ref<GameObject> picture;
    Array<Ref<Texture2D>, 22> pictures; // 0 break, 1 strike, 2 to 12 items, 13 to 21 abilities

    void Show(int index);
    void Hide();

private:
    BoardController& board;
};
