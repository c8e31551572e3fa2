// A bar that is filled from the left as far as a value reaches.
#pragma once

#include "engine/component.h"
#include "engine/maths.h"

class StretchedSprite;

// Sits on the filling, a StretchedSprite as long as the full bar.
class Gauge : public Component {
public:
    void Awake() override;
    void Show(float value, float maximum); // an empty maximum gives an empty bar
    float Share() const { return share; }

private:
    Ref<StretchedSprite> filling;
    Vector2 fullSize;
    Vector3 place; // of the middle of the full bar
    float share = 1;
};
