// Keeps a camera behind and above the figure to which this component belongs.
#pragma once

#include "scene/demos/space.h"
#include "scene/demos/walking_character.h"

class FollowCamera : public Component {
public:
    Ref<SpaceCamera> camera; // null: the scene's own camera

    // Always in the direction of growing angles, not the shorter way.
    static float AngleGap(float from, float to);

    void Start() override;
    void LateUpdate() override;

private:
    // How fast the camera follows: seconds, and the largest number of degrees per second.
    struct Lag {
        float turn, fastestTurn, height;
    };
    void Follow(Lag lag);
    void AimAt(Vector3 middle) const;

    Ref<WalkingCharacter> character;
    Vector3 middleAbove; // of the figure, over its feet
    float heightVelocity = 0, turnVelocity = 0;
    bool snapping = false;
    float goalHeight = 100000;
};
