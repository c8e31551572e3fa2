#include "engine/input/collider.h"

#include "engine/controls/gui.h"
#include "engine/controls/widgets.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/drawn.h"
#include "engine/input/input.h"
#include "engine/objects/world.h"

#include <algorithm>
#include <cmath>

COMPONENT(BoxCollider).field("size", &BoxCollider::size).field("center", &BoxCollider::center);

namespace {

std::vector<BoxCollider*> shownBoxes;

// Limits near .. far to the part of the ray between two parallel sides.
bool Cut(float origin, float direction, float middle, float size, float& near, float& far) {
    float low = middle - size / 2 - origin, high = middle + size / 2 - origin;
    if (direction == 0) return low <= 0 && high >= 0;
    low /= direction;
    high /= direction;
    near = std::max(near, std::min(low, high));
    far = std::min(far, std::max(low, high));
    return near <= far;
}

Physics::Hit Nearest(const Ray& ray, float maximumDistance, const std::function<bool(int layer)>& counts) {
    Physics::Hit nearest;
    nearest.distance = maximumDistance;
    for (BoxCollider* box : shownBoxes) {
        float distance = 0;
        // If several boxes are equally near, the newest is in front.
        if (counts(box->gameObject->Layer()) && box->Raycast(ray, nearest.distance, &distance)) {
            nearest = {box, distance};
        }
    }
    return nearest;
}

void SendPresses() {
    if (!Input::MousePressed()) return;
    Physics::Hit hit = Physics::Under(Input::PointerPosition());
    if (!hit) return;
    for (const auto& component : hit.collider->gameObject->GetComponentsOwn()) {
        if (!component) continue;
        World::Guard([&] { return component->Description() + ".OnMouseDown"; },
                     [&] { component->OnMouseDown(); });
    }
}
[[maybe_unused]] const bool sendsPresses = (World::AddStep(World::Step::Gestures, SendPresses), true);

} // namespace

void BoxCollider::OnEnable() {
    shownBoxes.push_back(this);
}
void BoxCollider::OnDisable() {
    std::erase(shownBoxes, this);
}

BoxCollider::Box BoxCollider::CurrentBox() const {
    if (size.x != 0 || size.y != 0) return {size, center};
    Ref<Drawn> drawn = gameObject->GetComponent<Drawn>();
    if (!drawn) return {size, center};
    Rect box = drawn->LocalBox();
    return {{box.width, box.height, size.z},
            center + Vector3{box.x + box.width / 2, box.y + box.height / 2, 0}};
}

bool BoxCollider::Raycast(const Ray& ray, float maximumDistance, float* distance) const {
    Vector3 scale = gameObject->transform.Scale();
    if (scale.x == 0 || scale.y == 0 || scale.z == 0) return false;
    Box box = CurrentBox();
    Vector3 origin = gameObject->transform.ToLocal(ray.origin);
    Vector3 direction = gameObject->transform.ToLocal(ray.origin + ray.direction) - origin;
    float near = 0, far = std::numeric_limits<float>::infinity();
    if (!Cut(origin.x, direction.x, box.center.x, std::abs(box.size.x), near, far) ||
        !Cut(origin.y, direction.y, box.center.y, std::abs(box.size.y), near, far) ||
        !Cut(origin.z, direction.z, box.center.z, std::abs(box.size.z), near, far)) {
        return false;
    }
    float reached = near * ray.direction.Length();
    if (!(reached <= maximumDistance)) return false;
    if (!KitScrollableArea::LetsThrough(*gameObject, ray.origin + ray.direction * near)) return false;
    if (distance) *distance = reached;
    return true;
}

namespace Physics {

Hit Raycast(const Ray& ray, float maximumDistance, unsigned layers) {
    return Nearest(ray, maximumDistance, [=](int layer) { return layers >> layer & 1; });
}

Hit Under(Vector2 screenPoint) {
    if (Gui::Covers(screenPoint)) return {};
    List<Camera*> cameras = Camera::All();
    for (auto camera = cameras.rbegin(); camera != cameras.rend(); ++camera) {
        Hit hit = Nearest((*camera)->ScreenRay(screenPoint), std::numeric_limits<float>::infinity(),
                          [&](int layer) { return (*camera)->Draws(layer); });
        if (hit) return hit;
    }
    return {};
}

} // namespace Physics
