// Makes the first child of its object hop when the pointer comes onto the object. The object itself stays:
// otherwise it would leave the pointer and come back, again and again. Can also change the child's colour or
// picture while the pointer stays.
#pragma once

#include "engine/drawing/sprite.h"
#include "engine/objects/component.h"
#include "ui/pointer_target.h"

#include <optional>

class HoverBounce : public Component {
public:
    // Set by scenes.
    bool bounce = true;
    std::optional<Color> tint;       // of the label or sprite while the object is pointed at
    Ref<SpriteAsset> pointedPicture; // none: no change
    PointerTarget pointer;

    void Start() override;
    void Update() override;
    void OnDisable() override;

private:
    void Enter();
    void Leave();
    void SetTint(Color color);

    Ref<GameObject> item; // the child
    bool pointedAt = false;
    Color restColor;
    Ref<SpriteAsset> restPicture;
};
