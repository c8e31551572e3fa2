// A bar that is filled from the left as far as a value reaches.
#pragma once

#include "engine/base/maths.h"
#include "engine/objects/component.h"

class KitTextLabel;
class StretchedSprite;

// Sits on the filling, a StretchedSprite as long as the full bar.
class Gauge : public Component {
public:
    void Awake() override;
    // Also writes "12 / 20" on the label. A maximum of 0 gives an empty bar. A scene may leave out either.
    static void Show(const Ref<Gauge>& gauge, const Ref<KitTextLabel>& label, float value, float maximum);

private:
    void SetShare(float share);

    Ref<StretchedSprite> filling;
    Vector2 fullSize;
    Vector3 place; // of the middle of the full bar
};

// The small bars beside the figures on a board, which are filled from below. The hero's are gone after his
// defeat.
void ShowUprightBar(const Ref<GameObject>& bar, float value, float maximum);
