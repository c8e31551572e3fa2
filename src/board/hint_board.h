// The picture that tells what is armed and waits for its target.
#pragma once

#include "engine/containers.h"
#include "engine/ref.h"

class BoardController;
class Renderer;
class Texture2D;

class HintBoard {
public:
    explicit HintBoard(BoardController&) {}

    // Set by scenes.
    Ref<Renderer> picture;
    List<Ref<Texture2D>> pictures; // 0 break, 1 strike, 2 to 12 items, 13 to 21 abilities

    void Show(int index);
    void Hide();
};
