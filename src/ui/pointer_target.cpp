#include "ui/pointer_target.h"

#include "engine/controls/gui.h"
#include "engine/objects/game_object.h"

MODULE(PointerTarget).field("camera", &PointerTarget::camera);

void PointerTarget::Prepare(const Ref<GameObject>& object) {
    if (!camera) camera = Camera::For(object);
    box = object->GetComponent<BoxCollider>();
    if (!box) box = object->AddComponent<BoxCollider>();
}

bool PointerTarget::IsOver(Vector2 place) const {
    return box && camera && box->gameObject->IsActive() && !Gui::Covers(place) &&
           box->Raycast(camera->ScreenRay(place));
}

bool PointerTarget::IsInSight(Vector2 place) const {
    return IsOver(place) && Physics::Under(place).collider == box;
}
