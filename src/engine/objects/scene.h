// Creates, finds and destroys objects, and changes scenes.
#pragma once

#include "engine/objects/game_object.h"
#include "engine/objects/prefab.h"

// Makes a copy of the prefab. If it is active, Awake and OnEnable are called at once. Its name is the
// prefab's with " (copy)" at the end. For a null prefab the log has an error, and the result is null.
Ref<GameObject> Instantiate(const Ref<Prefab>& prefab);
Ref<GameObject> Instantiate(const Ref<Prefab>& prefab, Vector3 position, Quaternion rotation = {});
Ref<GameObject> CreateObject(const std::string& name);

// Destroys the object at the end of the frame, or after this game time. Until then it can be found, is drawn
// and active. Ignores null.
void Destroy(const Ref<GameObject>& object, float afterSeconds = 0);
// Destroys the object before it returns.
void DestroyNow(const Ref<GameObject>& object);
void KeepAcrossScenes(const Ref<GameObject>& object);

// Finds only active objects. If several have the name, the newest one.
Ref<GameObject> FindObject(const std::string& name);
List<Ref<GameObject>> FindObjectsWithTag(const std::string& tag);
// The first active component of this class or a class derived from it.
template<class T> Ref<T> FindComponent();

// Asks for another scene, which opens between two frames. Further calls before that are ignored: the first
// one counts.
void LoadScene(const std::string& name);
bool SceneExists(const std::string& name);
const std::string& CurrentScene();
bool IsSceneLoading();
// Called by the engine between two frames.
void SwitchSceneIfAsked();

Ref<Component> FindComponentWhere(const std::function<bool(Component&)>& fits);

template<class T> Ref<T> FindComponent() {
    return As<T>(
        FindComponentWhere([](Component& component) { return dynamic_cast<T*>(&component) != nullptr; }));
}
