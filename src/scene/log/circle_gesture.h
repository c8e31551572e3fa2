// Recognises circles drawn with the pointer held down: closed loops in one direction.
#pragma once

#include "engine/base/containers.h"
#include "engine/base/maths.h"

class CircleGesture {
public:
    int wanted = 1; // number of circles

    // Call it while the pointer is held at this place. True: the last circle is complete. Circles must be
    // large enough for a screen of this size.
    bool Follow(Vector2 place, Vector2 screen);
    void LetGo() { path.clear(); }
    void StartAgain() {
        path.clear();
        drawn = 0;
    }

    List<Vector2> path;
    int drawn = 0;
};
