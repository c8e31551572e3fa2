// Shows the picture of the skill or action that is armed and waits for its target.
#pragma once

#include "engine/base/containers.h"
#include "engine/objects/ref.h"

class Renderer;
class Texture2D;

class HintBoard {
public:
    // Set by scenes.
    Ref<Renderer> picture;
    List<Ref<Texture2D>> pictures; // 0 break, 1 strike, 2 to 12 items, 13 to 21 abilities

    void Show(int index);
    void Hide();
};
