// Small components that move their object.
#pragma once

#include "engine/base/containers.h"
#include "engine/base/maths.h"
#include "engine/drawing/camera.h"
#include "engine/objects/component.h"
#include "ui/pointer_target.h"

// Turns around the vertical axis.
class SpinY : public Component {
public:
    float degreesPerSecond = 100;
    void Start() override;
};

// Slides to a place relative to its parent, fast at the beginning.
class SlideToTarget : public Component {
public:
    Vector3 target = {495, -90, 2};
    float speed = 5;
    void Update() override;
};

// Stays at the place of another object and turns with it.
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
    Ref<Camera> camera; // null: the main camera
    float distance = 18;
    void Start() override { Update(); }
    void Update() override;
};

// A dial that turns when the pointer is dragged around it.
class DragRotate : public Component {
public:
    void Update() override;

private:
    bool dragging = false;
    Vector2 last;
};

// The dice on a button: they turn when the pointer comes onto it.
class TapRollButton : public Component {
public:
    Array<Ref<GameObject>, 2> dice;
    PointerTarget pointer;
    void Start() override;
    void Update() override;

private:
    bool spinning = false;
};

// Lines that move up the screen, fade out near the end and start again.
class ScrollRoll : public Component {
public:
    float seconds = 4, x = -800, startY = -300, endY = 4000;
    void Update() override;

private:
    float progress = 0, fade = 0;
};

// Three zoom levels of the main camera, changed by the zoom axis.
class CameraZoomSteps : public Component {
public:
    void Update() override;

private:
    int step = 1;
};
