// A random monster on the main menu. A tap plays its cry.
#pragma once

#include "engine/objects/ref.h"

class Renderer;

class MenuMonster {
public:
    Ref<Renderer> picture; // set by scenes

    void PickPicture();
    void PlayPictureSound();

private:
    int kind = 0;
};
