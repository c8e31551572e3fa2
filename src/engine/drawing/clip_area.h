// Hides the parts of its object's children that are outside a rectangle, for lists that scroll.
#pragma once

#include "engine/base/maths.h"
#include "engine/objects/component.h"

#include <optional>

class ClipArea : public Component {
public:
    Rect area; // around the object's origin, in the object's own coordinates

    void OnEnable() override;
    void OnDisable() override;

    // The part of the world in which an object is visible. Nothing: everywhere.
    static std::optional<Rect> For(GameObject& object);
};
