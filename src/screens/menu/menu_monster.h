// Some monster that stands in the hero's way on the main menu. Who taps it hears it.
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
