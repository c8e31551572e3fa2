#include "ui/hover_bounce.h"

#include "engine/drawing/label.h"
#include "engine/motion/tween.h"
#include "engine/objects/class_table.h"

COMPONENT(HoverBounce)
    .field("bounce", &HoverBounce::bounce)
    .field("tint", &HoverBounce::tint)
    .field("sprite", &HoverBounce::sprite)
    .field("pointedPicture", &HoverBounce::pointedPicture)
    .module("PointerTarget", &HoverBounce::pointer);

void HoverBounce::Start() {
    pointer.Prepare(gameObject);
    if (!sprite) sprite = gameObject->GetComponent<KitSprite>();
}

void HoverBounce::Update() {
    bool now = Input::HasPointer() && pointer.IsOver();
    if (now && !pointedAt) Enter();
    if (!now && pointedAt) Leave();
}

void HoverBounce::OnDisable() {
    if (pointedAt) Leave();
}

void HoverBounce::Enter() {
    pointedAt = true;
    if (bounce) {
        // Only one object hops at a time: this stops the one that the pointer came from.
        Tweens::Complete("hover");
        Tweens::PunchPosition(gameObject, {0, 4, 0}, 0.4f, 4).Snapping().Id("hover");
    }
    if (tint) {
        auto label = gameObject->GetComponent<KitTextLabel>();
        restColor = label ? label->GetColor() : sprite ? sprite->GetColor() : Color::White;
        SetTint(*tint);
    }
    if (pointedPicture && sprite) {
        restPicture = sprite->sprite;
        sprite->SetSprite(pointedPicture);
    }
}

void HoverBounce::Leave() {
    pointedAt = false;
    if (tint) SetTint(restColor);
    if (pointedPicture && sprite) sprite->SetSprite(restPicture);
}

void HoverBounce::SetTint(Color color) {
    if (auto label = gameObject->GetComponent<KitTextLabel>()) {
        label->SetColor(color);
        label->Commit();
    } else if (sprite) {
        sprite->SetColor(color);
    }
}
