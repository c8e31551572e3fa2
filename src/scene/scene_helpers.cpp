#include "scene/scene_helpers.h"

#include "audio/audio_kit.h"
#include "audio/sound_catalogue.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"
#include "ui/kit_button.h"

COMPONENT(SceneLoadButton)
    .field("scene", &SceneLoadButton::scene, SceneExists)
    .message("OnPress", &SceneLoadButton::OnPress);
COMPONENT(PrefabSpawner).field("prefab", &PrefabSpawner::prefab);
COMPONENT(PlaySoundOnStart).field("sound", &PlaySoundOnStart::sound, SoundCatalogue::Has);
COMPONENT(ToggleItemPair)
    .field("first", &ToggleItemPair::first)
    .field("second", &ToggleItemPair::second)
    .message("SelectFirst", &ToggleItemPair::SelectFirst)
    .message("SelectSecond", &ToggleItemPair::SelectSecond);

void SceneLoadButton::Awake() {
    gameObject->GetComponent<KitButton>()->press = {gameObject, "OnPress", {}};
}

void SceneLoadButton::OnPress() {
    AudioKit::Play("click");
    LoadScene(scene);
}

void PrefabSpawner::Start() {
    Instantiate(prefab, {});
}

void PlaySoundOnStart::Start() {
    AudioKit::Play(sound);
}

void ToggleItemPair::SelectFirst() {
    first->SetOn(true);
    second->SetOn(false);
}

void ToggleItemPair::SelectSecond() {
    first->SetOn(false);
    second->SetOn(true);
}
