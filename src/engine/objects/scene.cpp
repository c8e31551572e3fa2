/*
 * Lets game code make, find and destroy objects, mostly by passing the request on to World. A
 * scene change takes two steps: LoadScene only notes the wanted name, and SwitchSceneIfAsked later
 * removes the old objects and builds the new scene. The two names are the state shared between
 * them, and an empty wanted name means that no change is pending.
 */
#include "engine/objects/scene.h"

#include "engine/base/log.h"
#include "engine/input/input.h"
#include "engine/objects/scene_files.h"
#include "engine/objects/world.h"

namespace {

std::string currentScene, wantedScene;

// The pointers lead to parameters of Instantiate, so they are valid only until Build returns.
Ref<GameObject> Copy(const Ref<Prefab>& prefab, const Vector3* position, const Quaternion* rotation) {
    if (!prefab) {
        Log::Error("a copy of a missing prefab was asked for");
        return nullptr;
    }
    return World::Build(prefab->plan, prefab->plan.name + " (copy)", position, rotation);
}

} // namespace

Ref<GameObject> Instantiate(const Ref<Prefab>& prefab) {
    return Copy(prefab, nullptr, nullptr);
}

Ref<GameObject> Instantiate(const Ref<Prefab>& prefab, Vector3 position, Quaternion rotation) {
    return Copy(prefab, &position, &rotation);
}

Ref<GameObject> CreateObject(const std::string& name) {
    GameObject* object = World::NewObject(name);
    object->SetActive(true);
    return object;
}

void Destroy(const Ref<GameObject>& object, float afterSeconds) {
    World::RemoveLater(object, afterSeconds);
}
void DestroyNow(const Ref<GameObject>& object) {
    World::Remove(object.Try());
}

Ref<GameObject> FindObject(const std::string& name) {
    return World::Index().NewestNamed(name);
}

List<Ref<GameObject>> FindObjectsWithTag(const std::string& tag) {
    List<Ref<GameObject>> found;
    for (GameObject* object : World::Index().Tagged(Tags::Number(tag))) found.Add(object);
    return found;
}

Ref<Component> FindComponentWhere(const std::function<bool(Component&)>& fits) {
    Ref<Component> found;
    World::ForEachActive([&](GameObject& object) {
        for (const auto& component : object.GetComponentsOwn()) {
            if (!fits(*component)) continue;
            found = component;
            // False ends the walk over the objects, so the first fit is kept.
            return false;
        }
        return true;
    });
    return found;
}

void LoadScene(const std::string& name) {
    if (!wantedScene.empty()) return;
    if (!SceneExists(name)) {
        Log::Error("there is no scene '" + name + "'");
        return;
    }
    wantedScene = name;
}

bool SceneExists(const std::string& name) {
    return SceneFiles::Exists(name);
}
const std::string& CurrentScene() {
    return currentScene;
}
bool IsSceneLoading() {
    return !wantedScene.empty();
}

// Unlike LoadScene, this replaces a pending request and does not check that the scene exists.
void World::WantScene(const std::string& name) {
    wantedScene = name;
}

void World::ForgetScene() {
    currentScene.clear();
    wantedScene.clear();
}

void SwitchSceneIfAsked() {
    if (wantedScene.empty()) return;
    std::string name = wantedScene;
    World::RemoveAll(false);
    // The last messages of the old scene can't ask for another scene any more.
    wantedScene.clear();
    // Set before the build: code that runs during it sees the new name in CurrentScene, and its
    // LoadScene is accepted because wantedScene is empty again.
    currentScene = name;
    Input::SomethingOpened();
    Input::TakeKeyboard(nullptr); // from the fields of the old scene
    // Plan is called inside the guarded function, so an AssetError from a broken file also passes
    // through Guard.
    World::Guard([&] { return "scene " + name; }, [&] { World::BuildScene(SceneFiles::Plan(name)); });
}
