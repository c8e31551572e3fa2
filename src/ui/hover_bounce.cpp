#include "ui/hover_bounce.h"

#include "engine/drawing/label.h"
#include "engine/motion/tween.h"
#include "engine/objects/class_table.h"

COMPONENT(HoverBounce)
    .field("bounce", &HoverBounce::bounce)
    .field("tint", &HoverBounce::tint)
    .field("pointedPicture", &HoverBounce::pointedPicture)
    .module("PointerTarget", &HoverBounce::pointer);

void HoverBounce::Start() {
    pointer.Prepare(gameObject);
    item = gameObject->transform.Child(0)->gameObject;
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
        Tweens::PunchPosition(item, {0, 4, 0}, 0.4f, 4).Snapping().Id("hover");
    }
    if (tint) {
        auto label = item->GetComponent<KitTextLabel>();
        auto sprite = item->GetComponent<KitSprite>();
        restColor = label ? label->GetColor() : sprite ? sprite->GetColor() : Color::White;
        SetTint(*tint);
    }
    if (pointedPicture) {
        auto sprite = item->GetComponent<KitSprite>();
        restPicture = sprite->sprite;
        sprite->SetSprite(pointedPicture);
    }
}

void HoverBounce::Leave() {
    pointedAt = false;
    if (tint) SetTint(restColor);
    if (pointedPicture) item->GetComponent<KitSprite>()->SetSprite(restPicture);
}

void HoverBounce::SetTint(Color color) {
    if (auto label = item->GetComponent<KitTextLabel>()) {
        label->SetColor(color);
        label->Commit();
    } else if (auto sprite = item->GetComponent<KitSprite>()) {
        sprite->SetColor(color);
    }
}
