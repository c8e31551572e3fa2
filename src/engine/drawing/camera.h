// Shows a part of the world. A camera looks along +z without perspective; its position is the lower left
// corner of the picture at every zoom, and at zoom 1 a world unit is a pixel of the screen. Objects with
// smaller z are in front.
#pragma once

#include "engine/base/containers.h"
#include "engine/base/maths.h"
#include "engine/objects/component.h"

class Camera : public Component {
public:
    // Set by scenes. A camera without layers shows all layers that no other camera names.
    List<int> layers;
    int order = 0; // cameras with a higher order draw over the others
    float zoom = 1;
    Color background = Color::Black; // of the lowest camera

    void Awake() override;
    void OnDestroy() override;

    void SetZoom(float value) { zoom = value > 0.01f ? value : 0.01f; }
    float Zoom() const { return zoom; }

    // Places on the screen are measured from the lower left corner.
    Vector3 ScreenToWorld(Vector2 place) const; // at z = 0
    Vector2 WorldToScreen(Vector3 place) const;
    Ray ScreenRay(Vector2 place) const; // starts in front of everything

    Rect View() const; // the part of the world that is seen
    bool Draws(int layer) const;

    // The lowest active camera, or null.
    static Ref<Camera> Main();
    // The camera that shows this layer. If there is none: Main().
    static Ref<Camera> ForLayer(int layer);
    // The camera through which an object is seen: its own, that of the nearest parent with one, that of its
    // layer.
    static Ref<Camera> For(const Ref<GameObject>& object);
    // Active cameras in the order in which they draw.
    static List<Camera*> All();
};
