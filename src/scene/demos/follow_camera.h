// Keeps a camera behind and above the figure it sits on.
#pragma once

#include "scene/demos/space.h"
#include "scene/demos/walking_character.h"

class FollowCamera : public Component {
public:
    Ref<SpaceCamera> camera; // the scene's own when none is set

    // From 0 to 340 degrees, not the shorter way round.
    static float AngleGap(float from, float to);

    void Start() override;
    void LateUpdate() override;

private:
    // How quickly it follows: seconds, and at most so many degrees in one.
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
