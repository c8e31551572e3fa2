// For panels with many buttons: the arrow keys lead from one to the next, and Return presses the one that
// they have reached. To the button it is as if the pointer rested on it; whoever moves the pointer has the
// pointer back.
#pragma once

#include "engine/base/maths.h"
#include "engine/objects/component.h"

class KitButton;

class KeyCursor : public Component {
public:
    // Set by scenes.
    Ref<GameObject> begin; // the first arrow leads to the button nearest to it
    Ref<GameObject> mark;  // is shown behind the button

    static Ref<KitButton> Button(); // null while the pointer is used

    void Update() override;
    void OnDisable() override { Leave(); }

private:
    void Move(Vector2 direction);
    void Leave();

    static inline Ref<KeyCursor> inUse;
    Ref<KitButton> button;
    Vector2 pointer; // when the keys took over
};
