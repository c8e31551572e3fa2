// Boxes that the pointer can hit. A sprite or label needs one to be pressed.
#pragma once

#include "engine/base/maths.h"
#include "engine/objects/component.h"

#include <limits>

class BoxCollider : public Component {
public:
    // Size and centre in the object's own coordinates. With a size of 0 in x and y, the box has the size of
    // the object's sprite or label, whatever that shows.
    Vector3 size, center;

    // Where the ray meets this box, even if something is in front of it. The distance is measured from the
    // ray's origin.
    bool Raycast(const Ray& ray, float maximumDistance = std::numeric_limits<float>::infinity(),
                 float* distance = nullptr) const;
    // The present size and centre, in the object's own coordinates.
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

// The nearest box on the ray. A layer mask such as 1 << 16 limits the search to these layers.
Hit Raycast(const Ray& ray, float maximumDistance = std::numeric_limits<float>::infinity(),
            unsigned layers = ~0u);
// The box that the player sees at this place of the screen: of the camera that draws last, and there the
// nearest one.
Hit Under(Vector2 screenPoint);

} // namespace Physics
