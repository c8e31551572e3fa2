#include "ui/self_destroy.h"

#include "engine/input/input.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"

COMPONENT(SelfDestroy)
    .field("seconds", &SelfDestroy::seconds)
    .message("DestroySoon", &SelfDestroy::DestroySoon);
COMPONENT(TapDismissPopup)
    .field("seconds", &TapDismissPopup::seconds)
    .field("links", &TapDismissPopup::links)
    .message("Dismiss", &TapDismissPopup::Dismiss);

void SelfDestroy::Start() {
    Destroy(Ref<GameObject>(gameObject), seconds);
}

void SelfDestroy::DestroySoon() {
    Destroy(Ref<GameObject>(gameObject));
}

void TapDismissPopup::Start() {
    After(seconds, &TapDismissPopup::Dismiss);
}

void TapDismissPopup::Update() {
    if (Input::MouseHeld()) Dismiss();
}

void TapDismissPopup::Dismiss() {
    for (const Ref<GameObject>& link : links) DestroyNow(link);
    Destroy(Ref<GameObject>(gameObject));
}
