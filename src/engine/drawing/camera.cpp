/*
 * Converts between screen and world, and finds the camera responsible for a layer or object.
 * Cameras enter a common list in Awake() and leave it in OnDestroy(). All() filters and sorts that
 * list at each call, and Main() and ForLayer() build on its order.
 */
#include "engine/drawing/camera.h"

#include "engine/drawing/screen.h"
#include "engine/objects/game_object.h"

COMPONENT(Camera)
    .field("layers", &Camera::layers)
    .field("order", &Camera::order)
    .field("zoom", &Camera::zoom)
    .field("background", &Camera::background);

namespace {

// Includes hidden cameras: no other camera shows their layers.
std::vector<Camera*> cameras;

bool IsSeeing(const Camera& camera) {
    return camera.gameObject->IsActive() && camera.IsEnabled();
}

} // namespace

void Camera::Awake() {
    // Scenes write the field directly, so the lower limit of 0.01 is applied here. View() and
    // ScreenToWorld() divide by it.
    SetZoom(zoom);
    cameras.push_back(this);
}

void Camera::OnDestroy() {
    std::erase(cameras, this);
}

Rect Camera::View() const {
    Vector3 corner = gameObject->transform.Position();
    // At zoom 2, a screen 800 wide shows 400 world units.
    return {corner.x, corner.y, static_cast<float>(Screen::Width()) / zoom,
            static_cast<float>(Screen::Height()) / zoom};
}

Vector3 Camera::ScreenToWorld(Vector2 place) const {
    Rect view = View();
    return {view.x + place.x / zoom, view.y + place.y / zoom, 0};
}

Vector2 Camera::WorldToScreen(Vector3 place) const {
    Rect view = View();
    return {(place.x - view.x) * zoom, (place.y - view.y) * zoom};
}

Ray Camera::ScreenRay(Vector2 place) const {
    constexpr float InFront = 1000;
    Vector3 origin = ScreenToWorld(place);
    // Starts 1000 in front of the camera, towards smaller z.
    origin.z = gameObject->transform.Position().z - InFront;
    return {origin, {0, 0, 1}};
}

bool Camera::Draws(int layer) const {
    if (!layers.empty()) return layers.Contains(layer);
    return std::none_of(cameras.begin(), cameras.end(),
                        [=](const Camera* other) { return other->layers.Contains(layer); });
}

List<Camera*> Camera::All() {
    List<Camera*> seeing;
    for (Camera* camera : cameras) {
        if (IsSeeing(*camera)) seeing.Add(camera);
    }
    // Stable, so cameras of equal order stay in the order in which they awoke.
    std::stable_sort(seeing.begin(), seeing.end(),
                     [](const Camera* a, const Camera* b) { return a->order < b->order; });
    return seeing;
}

Ref<Camera> Camera::Main() {
    List<Camera*> all = All();
    return all.empty() ? nullptr : all.front();
}

Ref<Camera> Camera::ForLayer(int layer) {
    for (Camera* camera : All()) {
        if (camera->Draws(layer)) return camera;
    }
    return Main();
}

Ref<Camera> Camera::For(const Ref<GameObject>& object) {
    // Starts with the object itself. A camera found here is returned even if it is inactive.
    for (Ref<Transform> place = &object->transform; place; place = place->Parent()) {
        if (Ref<Camera> camera = place->gameObject->GetComponent<Camera>()) return camera;
    }
    return ForLayer(object->Layer());
}
