// Small things that move their object by themselves.
#pragma once

#include "engine/base/maths.h"
#include "engine/drawing/camera.h"
#include "engine/objects/component.h"

// Turns about the upright axis.
class SpinY : public Component {
public:
    float degreesPerSecond = 100;
    void Start() override;
};

// Glides to a place below its parent, quickly at first.
class SlideToTarget : public Component {
public:
    Vector3 target = {495, -90, 2};
    float speed = 5;
    void Update() override;
};

// Stays beside another object and turns with it.
class OffsetFollower : public Component {
public:
    Ref<GameObject> target;
    Vector2 offset = {-12, 12};
    float depth = 200;
    void Update() override;
};

// Stays under the pointer.
class PointerFollower : public Component {
public:
    Ref<Camera> camera; // the main one unless another is given
    float distance = 18;
    void Start() override { Update(); }
    void Update() override;
};

// A dial: turns with the pointer that is dragged around it.
class DragRotate : public Component {
public:
    void Update() override;

private:
    bool dragging = false;
    Vector2 last;
};

// Lines that roll up the screen, fade out near the end and begin again.
class ScrollRoll : public Component {
public:
    float seconds = 4, x = -800, startY = -300, endY = 4000;
    void Update() override;

private:
    float progress = 0, fade = 0;
};

// Three steps of the main camera, changed by the zoom axis.
class CameraZoomSteps : public Component {
public:
    void Update() override;

private:
    int step = 1;
};
