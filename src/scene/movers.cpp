#include "scene/movers.h"

#include "engine/base/clock.h"
#include "engine/base/random.h"
#include "engine/drawing/drawn.h"
#include "engine/input/input.h"
#include "engine/motion/tween.h"
#include "engine/objects/class_table.h"
#include "engine/objects/game_object.h"

#include <cmath>
#include <numbers>
#include <utility>

COMPONENT(SpinY).field("degreesPerSecond", &SpinY::degreesPerSecond);
COMPONENT(SlideToTarget).field("target", &SlideToTarget::target).field("speed", &SlideToTarget::speed);
COMPONENT(OffsetFollower)
    .field("target", &OffsetFollower::target)
    .field("offset", &OffsetFollower::offset)
    .field("depth", &OffsetFollower::depth);
COMPONENT(PointerFollower)
    .field("camera", &PointerFollower::camera)
    .field("distance", &PointerFollower::distance);
COMPONENT(DragRotate);
COMPONENT(TapRollButton).field("dice", &TapRollButton::dice);
COMPONENT(ScrollRoll)
    .field("seconds", &ScrollRoll::seconds)
    .field("x", &ScrollRoll::x)
    .field("startY", &ScrollRoll::startY)
    .field("endY", &ScrollRoll::endY);
COMPONENT(CameraZoomSteps);

void SpinY::Start() {
    Tweens::TurnForever(gameObject, {0, degreesPerSecond, 0});
}

void SlideToTarget::Update() {
    Transform& own = gameObject->transform;
    own.SetLocalPosition(Vector3::Lerp(own.LocalPosition(), target, speed * Time::FrameSeconds()));
}

void OffsetFollower::Update() {
    const Transform& other = target->transform;
    Vector3 place = other.LocalPosition();
    gameObject->transform.SetLocalPosition({place.x + offset.x, place.y + offset.y, depth});
    Quaternion turn = other.LocalRotation();
    gameObject->transform.SetLocalRotation(Quaternion{0, 0, turn.z, turn.w}.Normalised());
}

void PointerFollower::Update() {
    if (!camera) camera = Camera::Main();
    Vector3 place = camera->ScreenToWorld(Input::PointerPosition());
    place.z = camera->gameObject->transform.Position().z + distance;
    gameObject->transform.SetPosition(place);
}

void DragRotate::Update() {
    Vector2 middle = Camera::Main()->WorldToScreen(gameObject->transform.Position());
    Vector2 now = Input::PointerPosition() - middle;
    if (dragging && Input::MouseHeld()) {
        // Dragging straight towards the middle or away from it does not turn the dial.
        float angle = std::atan2(last.x * now.y - last.y * now.x, last.x * now.x + last.y * now.y);
        gameObject->transform.Rotate({0, 0, angle * 180 / std::numbers::pi_v<float>});
    }
    dragging = Input::MousePressed() || (dragging && Input::MouseHeld());
    last = now;
}

void TapRollButton::Start() {
    pointer.Prepare(gameObject);
}

void TapRollButton::Update() {
    const bool over = Input::HasPointer() && pointer.IsInSight();
    if (over == std::exchange(spinning, over) || !over) return;
    for (const Ref<GameObject>& die : dice) {
        const Vector3 any = {360 * Random::Value(), 360 * Random::Value(), 360 * Random::Value()};
        Tweens::TurnTo(die, any, 1);
    }
}

void ScrollRoll::Update() {
    constexpr float FadeLength = 300, FadeSeconds = 3;
    float y = gameObject->transform.LocalPosition().y;
    if (y >= endY) progress = fade = 0;
    if (y >= endY - FadeLength) {
        fade += Time::FrameSeconds() / FadeSeconds;
        for (const auto& part : gameObject->GetComponentsInChildren<Drawn>())
            part->SetFade(1 - Clamp01(fade));
    }
    gameObject->transform.SetLocalPosition(Vector3::Lerp({x, startY, 4}, {x, endY, 4}, progress));
    progress = std::min(progress + Time::FrameSeconds() / seconds, 1.0f);
}

void CameraZoomSteps::Update() {
    float axis = Input::Axis("zoom");
    int wanted = Clamp(step + (axis < 0 ? 1 : axis > 0 ? -1 : 0), 0, 2);
    if (wanted == step) return;
    step = wanted;
    constexpr float Zooms[] = {1, 3.27f, 0.33f};
    Camera& camera = *Camera::Main();
    Transform& place = camera.gameObject->transform;
    const Rect before = camera.View();
    camera.SetZoom(Zooms[step]);
    const Rect now = camera.View(); // with the same middle
    place.SetPosition(place.Position() +
                      Vector3{before.width - now.width, before.height - now.height, 0} / 2);
}
