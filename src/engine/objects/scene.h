// Making, finding and destroying objects, and changing scenes.
#pragma once

#include "engine/objects/game_object.h"
#include "engine/objects/prefab.h"

// A copy of the prefab, active at once when the prefab is: Awake and OnEnable run inside the call. Its name
// is the prefab's with " (copy)" behind it. Null gives an error in the log and null.
Ref<GameObject> Instantiate(const Ref<Prefab>& prefab);
Ref<GameObject> Instantiate(const Ref<Prefab>& prefab, Vector3 position, Quaternion rotation = {});
Ref<GameObject> CreateObject(const std::string& name);

// At the end of the frame, or after this game time; until then it is found, drawn and active. Null is
// ignored.
void Destroy(const Ref<GameObject>& object, float afterSeconds = 0);
// Destroyed when the call returns.
void DestroyNow(const Ref<GameObject>& object);
void KeepAcrossScenes(const Ref<GameObject>& object);

// Active objects only; of equal names the newest.
Ref<GameObject> FindObject(const std::string& name);
List<Ref<GameObject>> FindObjectsWithTag(const std::string& tag);
// The first active one of this class or a class derived from it.
template<class T> Ref<T> FindComponent();

// Asks for another scene, which opens between two frames. Further calls before that are ignored: the first
// one counts.
void LoadScene(const std::string& name);
bool SceneExists(const std::string& name);
const std::string& CurrentScene();
bool IsSceneLoading();
// The engine calls it between two frames.
void SwitchSceneIfAsked();

Ref<Component> FindComponentWhere(const std::function<bool(Component&)>& fits);

template<class T> Ref<T> FindComponent() {
    return As<T>(
        FindComponentWhere([](Component& component) { return dynamic_cast<T*>(&component) != nullptr; }));
}
