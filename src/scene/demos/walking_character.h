// A figure that walks, runs and jumps through space, steered relative to the camera. Its object receives
// JumpStarted, JumpAtApex and JumpLanded.
#pragma once

#include "engine/base/maths.h"
#include "engine/motion/animation.h"
#include "engine/objects/component.h"
#include "scene/demos/walled_floor.h"

#include <string>

class WalkingCharacter : public Component {
public:
    enum class Gait { Still, Walk, Stride, Sprint, Jump };

    Ref<Animation> figure; // its animations; null: it moves without any
    std::string idleClip, walkClip, sprintClip, jumpClip;
    bool controllable = true;

    Vector3 Heading() const { return heading; }
    float Speed() const { return speed; }
    Gait CurrentGait() const { return gait; }
    bool IsOnGround() const { return onGround; }
    bool WasOnGroundRecently() const;
    bool IsInJump() const { return inJump; }
    bool IsPastApex() const { return pastApex; }
    bool IsBackingUp() const { return backingUp; }
    // Seconds since the player started or stopped steering.
    float HeadingHoldTime() const { return headingHoldTime; }

    void Start() override;
    void Update() override;
    void JumpStarted();

private:
    void Steer(Vector3 wanted, bool sprints);
    void Fall();
    void TryJump();
    void ShowGait(Vector3 velocity);
    void PlayClip(const std::string& clip, float pace);
    void Face(Vector3 movement);

    Gait gait = Gait::Still;
    Vector3 heading, airVelocity;
    float speed = 0, risingSpeed = 0;
    bool onGround = false, inJump = false, pastApex = false, backingUp = false, steered = false;
    float headingHoldTime = 0, movingSince = 0, jumpPressedAt = -10, jumpStartedAt = -1, lastOnGround = 0;
    std::string playing;
};
