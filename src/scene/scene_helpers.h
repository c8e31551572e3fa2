// Small behaviours for buttons and starts of scenes.
#pragma once

#include "engine/controls/widgets.h"
#include "engine/objects/component.h"
#include "engine/objects/prefab.h"

#include <string>

// A button that opens another scene.
class SceneLoadButton : public Component {
public:
    std::string scene; // set by scenes
    void Awake() override;
    void OnPress();
};

// Puts a copy into the middle of the scene when it starts.
class PrefabSpawner : public Component {
public:
    Ref<Prefab> prefab;
    void Start() override;
};

class PlaySoundOnStart : public Component {
public:
    std::string sound = "select";
    void Start() override;
};

// Two switches. Exactly one of them is on.
class ToggleItemPair : public Component {
public:
    Ref<KitUiItem> first, second;
    void SelectFirst();
    void SelectSecond();
};
