// The engine's side of objects and scenes: which objects exist, and when they are called. Games use scene.h
// instead.
#pragma once

#include "engine/objects/object_index.h"
#include "engine/objects/scene.h"
#include "engine/objects/schedule.h"

#include <span>

class World {
public:
    // Runs one frame: scene switch, starts, updates, delayed calls, coroutines, tweens, late updates,
    // removal. Call it after updating time and input.
    static void RunFrame();
    static void RunGui();
    // Removes all objects, including those kept across scenes.
    static void Clear();

    // Calls code of the game. False: it failed. `where` then names the place in the log.
    static bool Guard(const std::function<std::string()>& where, const std::function<void()>& call);

    // Other engine modules add their steps of a frame here.
    enum class Step { Physics, Gestures, Animation, BeforeDrawing };
    static void AddStep(Step step, std::function<void()> call);

    static void WantScene(const std::string& name); // replaces a scene that was asked for before
    static void ForgetScene();

    static int ObjectCount(); // hidden ones, too: tests look for objects that are never removed
    // Calls OnPause of every active component.
    static void SetPaused(bool paused);

    // For the parts of the engine that create and remove objects.
    using Made = std::vector<std::pair<GameObject*, const ObjectPlan*>>;
    static GameObject* NewObject(const std::string& name);
    static Ref<GameObject> Build(const ObjectPlan& plan, const std::string& name, const Vector3* position,
                                 const Quaternion* rotation);
    static void BuildScene(const std::vector<ObjectPlan>& plans);
    // Reports names of objects and calls that don't exist. They can be looked up only once all objects exist.
    static void Check(std::span<const ObjectPlan> plans, List<std::string>& mistakes);
    static void Wake(std::vector<Component*>& shown);
    static void Remove(GameObject* object);
    static void RemoveLater(const Ref<GameObject>& object, float afterSeconds);
    static void RemoveAll(bool keptToo);
    static ObjectIndex& Index();
    static Schedule& Calls();
    static void ForEachActive(const std::function<bool(GameObject&)>& visit); // until it returns false

private:
    static GameObject* MakeTree(const ObjectPlan& plan, const std::string& name, GameObject* parent,
                                Made& made);
    static List<std::string> SetFields(const Made& made); // returns fields that could not be set
    static void RemoveMarked();
    static void FreeMemory();
};
