#include "scene/demos/space.h"

#include "engine/drawing/drawn.h"
#include "engine/drawing/screen.h"
#include "engine/objects/scene.h"

#include <cmath>
#include <numbers>

COMPONENT(SpaceCamera)
    .field("fieldOfView", &SpaceCamera::fieldOfView)
    .field("farthest", &SpaceCamera::farthest);
COMPONENT(SpacePicture)
    .field("shows", &SpacePicture::shows)
    .field("camera", &SpacePicture::camera)
    .field("size", &SpacePicture::size)
    .field("turns", &SpacePicture::turns)
    .order(Order::Panel); // after all components that move the camera
COMPONENT(SpaceGround).order(Order::Panel);

namespace {
constexpr float Degrees = 180 / std::numbers::pi_v<float>;
}

Quaternion LookAlong(Vector3 direction) {
    const float level = std::hypot(direction.x, direction.z);
    return Quaternion::Euler(-std::atan2(direction.y, level) * Degrees,
                             std::atan2(direction.x, direction.z) * Degrees, 0);
}

Vector3 AlongCurve(const List<Vector3>& points, float t) {
    const int last = points.Count() - 1;
    const float way = Clamp01(t) * static_cast<float>(last);
    const int i = std::min(static_cast<int>(way), last - 1);
    const float u = way - static_cast<float>(i);
    const Vector3 a = points[std::max(i - 1, 0)], b = points[i], c = points[i + 1],
                  d = points[std::min(i + 2, last)];
    return (b * 2 + (c - a) * u + (a * 2 - b * 5 + c * 4 - d) * (u * u) +
            (b * 3 - a - c * 3 + d) * (u * u * u)) /
           2;
}

float SpaceCamera::PixelsAtUnit() const {
    return static_cast<float>(Screen::Height()) / 2 / std::tan(fieldOfView / 2 / Degrees);
}

SpaceCamera::Seen SpaceCamera::See(Vector3 point) const {
    constexpr float Nearest = 0.3f;
    const Transform& own = gameObject->transform;
    const Vector3 away = own.Rotation().Inverse() * (point - own.Position());
    if (away.z < Nearest) return {};
    const float size = PixelsAtUnit() / away.z;
    return {{static_cast<float>(Screen::Width()) / 2 + away.x * size,
             static_cast<float>(Screen::Height()) / 2 + away.y * size},
            size,
            away.z};
}

Ray SpaceCamera::ViewRay(Vector2 place) const {
    const auto width = static_cast<float>(Screen::Width()), height = static_cast<float>(Screen::Height());
    const Vector3 away = {(place.x - 0.5f) * width, (place.y - 0.5f) * height, PixelsAtUnit()};
    const Transform& own = gameObject->transform;
    return {own.Position(), (own.Rotation() * away).Normalised()};
}

void SpacePicture::Start() {
    if (!camera) camera = FindComponent<SpaceCamera>();
}

void SpacePicture::LateUpdate() {
    const Transform& there = shows->transform;
    const SpaceCamera::Seen seen = camera->See(there.Position());
    const Ref<Drawn> picture = gameObject->GetComponent<Drawn>();
    picture->SetEnabled(seen.size > 0);
    if (seen.size == 0) return;
    Transform& own = gameObject->transform;
    own.SetLocalPosition({seen.place.x, seen.place.y, seen.depth});
    own.SetLocalScale(there.Scale() * (seen.size * size));
    if (turns) own.SetLocalRotation(camera->gameObject->transform.Rotation().Inverse() * there.Rotation());
    picture->SetFade(Clamp01(2 - 2 * seen.depth / camera->farthest));
}

void SpaceGround::LateUpdate() {
    constexpr float Far = 1e5f, BehindAll = 1000;
    const Ref<SpaceCamera> camera = FindComponent<SpaceCamera>();
    const Transform& eye = camera->gameObject->transform;
    const Vector3 ahead = eye.Forward();
    const float horizon =
        camera->See(eye.Position() + Vector3{ahead.x, 0, ahead.z}.Normalised() * Far).place.y;
    const auto width = static_cast<float>(Screen::Width());
    gameObject->transform.SetLocalPosition({width / 2, horizon / 2, BehindAll});
    gameObject->transform.SetLocalScale({width, std::max(horizon, 0.0f), 1});
}
