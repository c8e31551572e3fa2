/*
 * Moves a figure one step per frame. Update turns the keys into a wanted direction, from which
 * Steer derives heading, speed and gait, while Fall and TryJump set the vertical speed.
 * WalledFloor::Move then carries out the step and tells whether the figure stands, which decides
 * how the next frame treats it. Clip and facing come last, as they depend on the step.
 */
#include "scene/demos/walking_character.h"

#include "engine/base/clock.h"
#include "engine/base/log.h"
#include "engine/input/input.h"
#include "engine/objects/scene.h"
#include "scene/demos/space.h"

#include <cmath>
#include <numbers>

// JumpStarted must stay registered as a message: TryJump reaches it only through SendMessage, and
// without it the jump would not be marked as begun.
COMPONENT(WalkingCharacter)
    .field("figure", &WalkingCharacter::figure)
    .field("idleClip", &WalkingCharacter::idleClip)
    .field("walkClip", &WalkingCharacter::walkClip)
    .field("sprintClip", &WalkingCharacter::sprintClip)
    .field("jumpClip", &WalkingCharacter::jumpClip)
    .field("controllable", &WalkingCharacter::controllable)
    .message("JumpStarted", &WalkingCharacter::JumpStarted);

namespace {

// Units and seconds.
constexpr float WalkSpeed = 2, StrideSpeed = 4, SprintSpeed = 6, SpeedBlend = 10, StrideDelay = 3;
constexpr float TurnRate = 500; // degrees per second
constexpr float JumpHeight = 0.5f, Gravity = 20, AirSteer = 3;
constexpr float JumpRepeatDelay = 0.05f, JumpPressLasts = 0.15f, GroundLasts = 0.25f;
constexpr float WalkPace = 0.75f, FullPace = 1, JumpPace = 1.15f, LandingPace = 1; // speed of the animations

// Expects level vectors of length 1. The clamp keeps rounding errors out of acos, which has no
// result beyond 1. Returning the goal itself when it is near prevents overshooting: at 500 degrees
// per second, a frame of 0.02 s turns by 10 degrees at most.
Vector3 TurnedTowards(Vector3 from, Vector3 to, float degrees) {
    const float angle =
        std::acos(Clamp(Vector3::Dot(from, to), -1.0f, 1.0f)) * 180 / std::numbers::pi_v<float>;
    if (angle <= degrees) return to;
    const float side = Vector3::Cross(from, to).y < 0 ? -1.0f : 1.0f;
    return Quaternion::AngleAxis(side * degrees, {0, 1, 0}) * from;
}

} // namespace

bool WalkingCharacter::WasOnGroundRecently() const {
    return Time::Now() < lastOnGround + GroundLasts;
}

void WalkingCharacter::Start() {
    heading = gameObject->transform.Forward();
    const bool hasClips = !idleClip.empty() && !walkClip.empty() && !sprintClip.empty() && !jumpClip.empty();
    if (figure && hasClips) return;
    // Without a figure PlayClip does nothing, so a single missing clip turns off all animation.
    figure = nullptr;
    Log::Information(Description() + " moves without clips: some are missing.");
}

void WalkingCharacter::Update() {
    if (controllable && Input::Pressed("jump")) jumpPressedAt = Time::Now();

    const auto axis = [this](const char* less, const char* more) {
        return controllable ? static_cast<float>(Input::Held(more) - Input::Held(less)) : 0.0f;
    };
    const float ahead = axis("down", "up"), aside = axis("left", "right");
    Vector3 away = FindComponent<SpaceCamera>()->gameObject->transform.Forward();
    away = Vector3{away.x, 0, away.z}.Normalised();
    backingUp = ahead < 0;
    Steer(away * ahead + Vector3{away.z, 0, -away.x} * aside,
          Input::KeyHeld("Left Shift") || Input::KeyHeld("Right Shift"));
    // Fall sets the vertical speed to 0 on the ground, so it must run before TryJump, or it would
    // erase the speed of the new jump.
    if (controllable) Fall();
    TryJump();

    const Vector3 movement =
        (heading * speed + Vector3{0, risingSpeed, 0} + airVelocity) * Time::FrameSeconds();
    const Vector3 before = gameObject->transform.Position();
    Vector3 place = before;
    onGround = FindComponent<WalledFloor>()->Move(place, movement);
    gameObject->transform.SetPosition(place);
    // Uses the distance really covered, so a figure held back by a wall shows the idle clip. A
    // frame that took no time is left out, as it would divide by zero.
    if (Time::FrameSeconds() > 0) ShowGait((place - before) / Time::FrameSeconds());
    Face(movement);

    if (!onGround) return;
    lastOnGround = Time::Now();
    airVelocity = {};
    if (std::exchange(inJump, false)) gameObject->SendMessage("JumpLanded", {}, false);
}

void WalkingCharacter::Steer(Vector3 wanted, bool sprints) {
    // Two keys at once give a length of 1.41, which is capped so that diagonals are not faster.
    const float strength = std::min(wanted.Length(), 1.0f);
    const bool wasSteered = std::exchange(steered, strength > 0);
    const Vector3 direction = wanted.Normalised();
    if (!onGround) {
        if (inJump) headingHoldTime = 0;
        airVelocity += direction * (Time::FrameSeconds() * AirSteer);
        return;
    }
    headingHoldTime = steered == wasSteered ? headingHoldTime + Time::FrameSeconds() : 0;
    if (steered) {
        // Below 1.8 units per second the heading leaps to the wanted direction; above that it
        // turns at a limited rate.
        const bool fromStandstill = speed < WalkSpeed * 0.9f;
        heading =
            fromStandstill ? direction : TurnedTowards(heading, direction, TurnRate * Time::FrameSeconds());
    }
    gait = sprints ? Gait::Sprint : Time::Now() - StrideDelay > movingSince ? Gait::Stride : Gait::Walk;
    const float fullSpeed = gait == Gait::Sprint   ? SprintSpeed
                            : gait == Gait::Stride ? StrideSpeed
                                                   : WalkSpeed;
    speed = Lerp(speed, strength * fullSpeed, SpeedBlend * Time::FrameSeconds());
    // Restarts the wait for the stride gait: its 3 seconds count from the last moment below 0.6
    // units per second.
    if (speed < WalkSpeed * 0.3f) movingSince = Time::Now();
}

void WalkingCharacter::Fall() {
    if (inJump && !pastApex && risingSpeed <= 0) {
        pastApex = true;
        gameObject->SendMessage("JumpAtApex", {}, false);
    }
    risingSpeed = onGround ? 0 : risingSpeed - Gravity * Time::FrameSeconds();
}

void WalkingCharacter::TryJump() {
    if (!onGround || Time::Now() < jumpStartedAt + JumpRepeatDelay) return;
    // A press counts for 0.15 s, so one made just before landing still leads to a jump.
    if (Time::Now() >= jumpPressedAt + JumpPressLasts) return;
    // The speed that gravity uses up at the wanted height: the root of 2 * 0.5 * 20 is about 4.47.
    risingSpeed = std::sqrt(2 * JumpHeight * Gravity);
    gameObject->SendMessage("JumpStarted");
}

void WalkingCharacter::JumpStarted() {
    inJump = true;
    pastApex = false;
    jumpStartedAt = Time::Now();
    // Uses up the key press, so that it cannot start a second jump.
    jumpPressedAt = -10;
    gait = Gait::Jump;
}

void WalkingCharacter::ShowGait(Vector3 velocity) {
    const float pace = velocity.Length();
    if (gait == Gait::Jump) return PlayClip(jumpClip, pastApex ? -LandingPace : JumpPace);
    if (pace * pace < 0.1f) return PlayClip(idleClip, FullPace);
    if (gait == Gait::Sprint) return PlayClip(sprintClip, std::min(pace, FullPace));
    PlayClip(walkClip, std::min(pace, gait == Gait::Stride ? FullPace : WalkPace));
}

void WalkingCharacter::PlayClip(const std::string& clip, float pace) {
    if (!figure) return;
    figure->speed = pace;
    // Play runs only when the clip changes, while the pace is renewed at each call.
    if (std::exchange(playing, clip) != clip) figure->Play(clip);
}

void WalkingCharacter::Face(Vector3 movement) {
    const Vector3 direction = onGround ? heading : Vector3{movement.x, 0, movement.z};
    constexpr float Least = 0.001f;
    // With hardly any level movement in the air there is no clear direction, so the figure keeps
    // its rotation.
    if (!onGround && Vector3::Dot(direction, direction) <= Least) return;
    gameObject->transform.SetRotation(LookAlong(direction));
}
