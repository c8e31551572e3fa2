// Makes its object hop when the pointer comes onto it. Can also change the colour or picture while the
// pointer stays.
#pragma once

#include "engine/drawing/sprite.h"
#include "engine/objects/component.h"
#include "ui/pointer_target.h"

#include <optional>

class HoverBounce : public Component {
public:
    // Set by scenes.
    bool bounce = true;
    std::optional<Color> tint;       // of its label or sprite while it is pointed at
    Ref<KitSprite> sprite;           // its picture changes; none: the object's own sprite
    Ref<SpriteAsset> pointedPicture; // none: no change
    PointerTarget pointer;

    void Start() override;
    void Update() override;
    void OnDisable() override;

private:
    void Enter();
    void Leave();
    void SetTint(Color color);

    bool pointedAt = false;
    Color restColor;
    Ref<SpriteAsset> restPicture;
};
