// Is the pointer on this object? A part of everything that is pointed at or pressed.
#pragma once

#include "engine/drawing/camera.h"
#include "engine/input/collider.h"
#include "engine/input/input.h"

class PointerTarget {
public:
    Ref<Camera> camera; // through which the object is seen; found when a scene sets none

    // To be called at the start: an object without a box gets one as large as its picture.
    void Prepare(const Ref<GameObject>& object);

    // On the object itself, whatever stands in front of it. Dialogs do cover it.
    bool IsOver(Vector2 place = Input::PointerPosition()) const;
    // The player sees the object there: nothing lies over it.
    bool IsInSight(Vector2 place = Input::PointerPosition()) const;

private:
    Ref<BoxCollider> box;
};
