// Shows a panel while the pointer is on its object.
#pragma once

#include "engine/objects/component.h"
#include "engine/objects/field_value.h"
#include "ui/pointer_target.h"

class HoverPanel : public Component {
public:
    // Set by scenes. The panel is hidden until the pointer comes.
    Ref<GameObject> panel;
    SceneCall enter; // sent once when the pointer comes
    SceneCall fill;  // sent on every frame on which it stays, to keep what the panel says up to date
    PointerTarget pointer;

    void Start() override;
    void Update() override;
    void OnMouseDown() override;
    void OnDisable() override;

private:
    bool pointedAt = false;
};
