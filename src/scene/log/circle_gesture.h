// Circles drawn with the pointer held down: closed loops without turning back.
#pragma once

#include "engine/base/containers.h"
#include "engine/base/maths.h"

class CircleGesture {
public:
    int wanted = 1; // circles

    // The pointer is down at this place. True when the last of the circles has just been closed; they must be
    // large enough for a screen of this size.
    bool Follow(Vector2 place, Vector2 screen);
    void LetGo() { path.clear(); }
    void StartAnew() {
        path.clear();
        drawn = 0;
    }

    List<Vector2> path;
    int drawn = 0;
};
