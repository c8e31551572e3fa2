// Boxes that the pointer can hit. A sprite or label needs one to be pressed.
#pragma once

#include "engine/base/maths.h"
#include "engine/objects/component.h"

#include <limits>

class BoxCollider : public Component {
public:
    // In the object's own measure; it grows and turns with the object. A size of 0 in x and y is that of the
    // sprite or label on the object, whatever it shows at the moment.
    Vector3 size, center;

    // Where the ray meets this box, whatever stands in front of it. The distance is that from the ray's
    // origin.
    bool Raycast(const Ray& ray, float maximumDistance = std::numeric_limits<float>::infinity(),
                 float* distance = nullptr) const;
    // Size and middle as they count now, in the object's own measure.
    struct Box {
        Vector3 size, center;
    };
    Box CurrentBox() const;

    void OnEnable() override;
    void OnDisable() override;
};

namespace Physics {

struct Hit {
    Ref<BoxCollider> collider; // null: nothing was hit
    float distance = 0;
    explicit operator bool() const { return static_cast<bool>(collider); }
};

// The nearest of all boxes that the ray meets. With a layer mask only those of its layers: 1 << 16.
Hit Raycast(const Ray& ray, float maximumDistance = std::numeric_limits<float>::infinity(),
            unsigned layers = ~0u);
// The box that the player sees at a point of the screen: first by the camera that draws last, then the
// nearest one of its layers.
Hit Under(Vector2 screenPoint);

} // namespace Physics
