#include "scene/demos/follow_camera.h"

#include "engine/base/clock.h"
#include "engine/base/log.h"
#include "engine/input/collider.h"
#include "engine/input/input.h"
#include "engine/objects/scene.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <numbers>

COMPONENT(FollowCamera).field("camera", &FollowCamera::camera);

// Keeps an object at the place of another one.
class PositionFollower : public Component {
public:
    Ref<GameObject> follower, leader;
    void LateUpdate() override { follower->transform.SetPosition(leader->transform.Position()); }
};
COMPONENT(PositionFollower)
    .field("follower", &PositionFollower::follower)
    .field("leader", &PositionFollower::leader);

namespace {

constexpr float Distance = 7, Height = 3;
constexpr float HighestHead = 0.75f; // highest place of the figure in the picture
constexpr float HoldTimeout = 0.2f, SmallRise = 5;
constexpr float NoLimit = std::numeric_limits<float>::infinity();

// Moves like a damped spring that reaches its goal in about this time.
float Damped(float value, float goal, float& velocity, float seconds, float fastest) {
    const float frame = Time::FrameSeconds();
    if (frame <= 0) return value;
    const float stiffness = 2 / seconds, x = stiffness * frame;
    const float decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
    const float way = std::clamp(value - goal, -fastest * seconds, fastest * seconds);
    const float target = value - way;
    const float push = (velocity + way * stiffness) * frame;
    velocity = (velocity - push * stiffness) * decay;
    const float result = target + (way + push) * decay;
    if ((goal > value) != (result > goal)) return result;
    velocity = 0; // otherwise it would go beyond the goal
    return goal;
}

float DampedAngle(float value, float goal, float& velocity, float seconds, float fastest) {
    return Damped(value, value + std::remainder(goal - value, 360.0f), velocity, seconds, fastest);
}

} // namespace

float FollowCamera::AngleGap(float from, float to) {
    const auto whole = [](float angle) { return angle - std::floor(angle / 360) * 360; };
    return std::abs(whole(to) - whole(from));
}

void FollowCamera::Start() {
    if (!camera) camera = FindComponent<SpaceCamera>();
    character = gameObject->GetComponent<WalkingCharacter>();
    const Ref<BoxCollider> body = gameObject->GetComponent<BoxCollider>();
    if (!camera || !character || !body) {
        Log::Information(Description() + " needs a camera in space and a figure with a box.");
        return SetEnabled(false);
    }
    middleAbove = body->CurrentBox().center;
    snapping = true;
    Follow({0.001f, 10000, 0.001f});
}

void FollowCamera::LateUpdate() {
    constexpr Lag Usual = {0.3f, 15, 0.3f}, Snap = {0.2f, 720, 0.3f};
    snapping = snapping || Input::Held("snap");
    Follow(snapping ? Snap : Usual);
}

void FollowCamera::Follow(Lag lag) {
    Transform& eye = camera->gameObject->transform;
    const Vector3 middle = gameObject->transform.Position() + middleAbove;
    const float facing = gameObject->transform.Rotation().EulerAngles().y;
    float turn = eye.Rotation().EulerAngles().y, goal = facing;
    if (snapping) {
        if (AngleGap(turn, facing) < 3) snapping = false;
    } else {
        if (character->HeadingHoldTime() < HoldTimeout) goal = turn;
        if (AngleGap(turn, goal) > 160 && character->IsBackingUp()) goal += 180;
    }
    turn = DampedAngle(turn, goal, turnVelocity, lag.turn, lag.fastestTurn);

    // Jumps don't move the camera up and down.
    const float height = middle.y + Height;
    const bool followsHeight =
        !character->IsInJump() || height < goalHeight || height - goalHeight > SmallRise;
    if (followsHeight) goalHeight = height;

    Vector3 place = middle - Quaternion::Euler(0, turn, 0) * Vector3{0, 0, Distance};
    place.y = Damped(eye.Position().y, goalHeight, heightVelocity, lag.height, NoLimit);
    eye.SetPosition(place);
    AimAt(middle);
}

void FollowCamera::AimAt(Vector3 middle) const {
    Transform& eye = camera->gameObject->transform;
    const Vector3 away = middle - eye.Position();
    eye.SetRotation(LookAlong({away.x, 0, away.z}) * LookAlong({0, -Height, Distance}));

    // Looks up a little if the figure would be too high in the picture.
    const Ray straight = camera->ViewRay({0.5f, 0.5f}), upper = camera->ViewRay({0.5f, HighestHead});
    const float angle = std::acos(Clamp(Vector3::Dot(straight.direction, upper.direction), -1.0f, 1.0f)) *
                        180 / std::numbers::pi_v<float>;
    const float straightHeight = straight.origin.y + straight.direction.y * Distance;
    const float upperHeight = upper.origin.y + upper.direction.y * Distance;
    const float extra = angle / (straightHeight - upperHeight) * (straightHeight - middle.y);
    if (extra >= angle) eye.SetRotation(eye.Rotation() * Quaternion::Euler(angle - extra, 0, 0));
}
