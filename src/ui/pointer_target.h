// Checks whether the pointer is on an object. Used by everything that is pointed at or pressed.
#pragma once

#include "engine/drawing/camera.h"
#include "engine/input/collider.h"
#include "engine/input/input.h"

class PointerTarget {
public:
    Ref<Camera> camera; // shows the object; found automatically if the scene sets none

    // To be called at the start: an object without a box gets one as large as its picture.
    void Prepare(const Ref<GameObject>& object);

    // Also true if another object covers this one, but not under a dialog.
    bool IsOver(Vector2 place = Input::PointerPosition()) const;
    // Only true if nothing covers the object there.
    bool IsInSight(Vector2 place = Input::PointerPosition()) const;

private:
    Ref<BoxCollider> box;
};
