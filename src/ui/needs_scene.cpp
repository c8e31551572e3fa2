#include "ui/needs_scene.h"

#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"

COMPONENT(NeedsScene).field("scene", &NeedsScene::scene);

void NeedsScene::Awake() {
    if (!SceneExists(scene)) gameObject->SetActive(false);
}
