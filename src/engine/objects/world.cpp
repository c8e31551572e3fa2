/*
 * Owns the game's objects, builds trees of them from plans, and fixes the order of a frame.
 * MakeTree creates objects and components, SetFields then links them, and after that Wake sends
 * the first messages and hands the components to the schedule. Remove sends the last messages,
 * marks the tree as dead and moves it to goneObjects. FreeMemory destroys it later, so a pointer
 * held by running code doesn't dangle in between.
 */
#include "engine/objects/world.h"

#include "engine/base/clock.h"
#include "engine/base/log.h"

#include <algorithm>

namespace {

// A removal that waits. `due` is on the clock of Time::Now(), and an emptied `object` means that
// the entry is done.
struct Marked {
    double due;
    Ref<GameObject> object;
};

// The `place` of an object is its index here, so Remove finds it without a search. Removals change
// the order, so use `born` for the order of creation.
std::vector<std::unique_ptr<GameObject>> objects;
ObjectIndex objectIndex;
Schedule schedule;
std::uint64_t objectsMade = 0;
std::vector<Marked> marked;
// Destroyed objects whose code may still be running. Freed at the end of the frame.
std::vector<std::unique_ptr<GameObject>> goneObjects;

// The map is made at the first call. So AddStep also works while other modules still initialize
// their static variables.
std::map<World::Step, std::vector<std::function<void()>>>& Steps() {
    static std::map<World::Step, std::vector<std::function<void()>>> steps;
    return steps;
}

void RunStep(World::Step step) {
    // Calls run in the order they were added. Guard catches a failure, so the next call still
    // runs.
    for (const auto& call : Steps()[step]) World::Guard([] { return std::string("engine step"); }, call);
}

// Finds objects by name. For a small prefab it searches all of them, for a scene it uses a map.
class BranchLinks : public Links {
public:
    // Keeps a reference to `made`, which must therefore outlive this object and be complete before
    // the first Find.
    explicit BranchLinks(const World::Made& made) : made(made) {}

    Ref<GameObject> Find(const std::string& name) override {
        // Filled at the first lookup. emplace keeps the first entry of a name: with two objects
        // called "door", the one made earlier is found, and an object really named "self" wins
        // over the line below.
        if (byName.empty()) {
            for (const auto& [object, plan] : made) byName.emplace(plan->name, object);
            byName.emplace("self", made.front().first);
        }
        auto found = byName.find(name);
        return found == byName.end() ? nullptr : found->second;
    }

private:
    const World::Made& made;
    std::unordered_map<std::string, GameObject*> byName;
};

} // namespace

ObjectIndex& World::Index() {
    return objectIndex;
}
Schedule& World::Calls() {
    return schedule;
}
int World::ObjectCount() {
    return static_cast<int>(objects.size());
}
void World::AddStep(Step step, std::function<void()> call) {
    Steps()[step].push_back(std::move(call));
}

// `where` is called only after a failure, so a successful call doesn't pay for building the text.
bool World::Guard(const std::function<std::string()>& where, const std::function<void()>& call) {
    try {
        call();
        return true;
    } catch (const std::exception& failure) {
        Log::Exception(where(), failure.what());
    } catch (...) {
        Log::Exception(where(), "unknown failure");
    }
    return false;
}

void World::RunFrame() {
    SwitchSceneIfAsked();
    schedule.RunStarts();
    RunStep(Step::Physics);
    RunStep(Step::Gestures);
    schedule.RunUpdates();
    schedule.RunDelayedCalls();
    schedule.RunCoroutines();
    RunStep(Step::Animation);
    schedule.RunLateUpdates();
    // Removal comes after the late updates, and memory is freed right after it, so the
    // BeforeDrawing calls no longer meet objects that were due.
    RemoveMarked();
    FreeMemory();
    RunStep(Step::BeforeDrawing);
}

// GUI code can ask for removals as well, so they are carried out here without waiting for the next
// frame.
void World::RunGui() {
    schedule.RunGui();
    RemoveMarked();
    FreeMemory();
}

void World::Clear() {
    // The last messages can still mark objects or schedule calls. Clearing both lists before this
    // would leave such entries behind.
    RemoveAll(true);
    marked.clear();
    schedule.Clear();
    FreeMemory();
}

GameObject* World::NewObject(const std::string& name) {
    objects.push_back(std::unique_ptr<GameObject>(new GameObject()));
    GameObject* object = objects.back().get();
    object->name = name;
    // Counts up and is never reset, so a smaller `born` means an older object.
    object->born = ++objectsMade;
    object->place = objects.size() - 1;
    return object;
}

// Adds a parent to `made` before its children. `made` points into the plans, so they must stay in
// place until SetFields is done.
GameObject* World::MakeTree(const ObjectPlan& plan, const std::string& name, GameObject* parent, Made& made) {
    GameObject* object = NewObject(name);
    made.emplace_back(object, &plan);
    object->tag = plan.tag;
    object->layer = plan.layer;
    object->selfActive = plan.active;
    object->transform.localPosition = plan.position;
    object->transform.localRotation = Quaternion::Euler(plan.rotation);
    object->transform.localScale = plan.scale;
    if (parent) {
        object->transform.parent = &parent->transform;
        parent->transform.children.push_back(&object->transform);
    }
    // Components are put in the order of the plan, because SetFields pairs both lists by index.
    for (const ObjectPlan::Part& part : plan.components) {
        object->Put(part.table->Create(), *part.table).enabled = part.enabled;
    }
    for (const ObjectPlan& child : plan.children) MakeTree(child, child.name, object, made);
    return object;
}

// Needs the finished trees: a field may name an object that comes later in the plan.
List<std::string> World::SetFields(const Made& made) {
    List<std::string> mistakes;
    BranchLinks links(made);
    for (const auto& [object, plan] : made) {
        for (std::size_t i = 0; i < plan->components.size(); ++i) {
            const auto& fields = plan->components[i].fields;
            if (fields.empty()) continue;
            // This cast gives the address of the complete object, even if its Component part
            // doesn't lie at the start. The setters get a bare address, so it has to be this one.
            void* component = dynamic_cast<void*>(object->components[i].get());
            for (const auto& set : fields) Attempt(mistakes, [&] { set(component, links); });
        }
    }
    return mistakes;
}

// A null position or rotation keeps the one of the plan. `name` changes the object's name, but
// fields still find it by the name in the plan.
Ref<GameObject> World::Build(const ObjectPlan& plan, const std::string& name, const Vector3* position,
                             const Quaternion* rotation) {
    Made made;
    GameObject* object = MakeTree(plan, name, nullptr, made);
    if (position) object->transform.localPosition = *position;
    if (rotation) object->transform.localRotation = *rotation;
    for (const std::string& mistake : SetFields(made)) Log::Error(mistake);
    object->RefreshActive();
    return object;
}

// Makes the trees of all plans before setting fields, so the first root can refer to an object
// under the last. One common list goes to Wake, so order numbers count across the whole scene.
void World::BuildScene(const std::vector<ObjectPlan>& plans) {
    Made made;
    std::vector<GameObject*> roots;
    for (const ObjectPlan& plan : plans) roots.push_back(MakeTree(plan, plan.name, nullptr, made));
    if (roots.empty()) return;
    for (const std::string& mistake : SetFields(made)) Log::Error(mistake);
    std::vector<Component*> shown;
    for (GameObject* root : roots) root->MarkActive(shown);
    Wake(shown);
}

void World::Check(std::span<const ObjectPlan> plans, List<std::string>& mistakes) {
    Made made;
    for (const ObjectPlan& plan : plans) MakeTree(plan, plan.name, nullptr, made);
    for (const std::string& mistake : SetFields(made)) mistakes.Add(mistake);
    // `made` also holds the children, which die with their root. Remove skips them then, and can
    // still ask them because FreeMemory comes after the loop.
    for (const auto& [object, plan] : made)
        Remove(object); // without messages, because they never became active
    FreeMemory();
}

// Lower order numbers go first, and equal ones keep their order: 0, -5, 0 becomes -5 and then both
// zeros as before. The first OnEnable waits until the Awake loop is through.
void World::Wake(std::vector<Component*>& shown) {
    auto earlier = [](Component* a, Component* b) {
        return a->Class().OrderNumber() < b->Class().OrderNumber();
    };
    if (!std::is_sorted(shown.begin(), shown.end(), earlier))
        std::stable_sort(shown.begin(), shown.end(), earlier);
    for (Component* component : shown) {
        // Asked again for each component, since an earlier Awake can hide or remove it. The flag
        // is set before the call, so a nested Wake doesn't repeat it.
        if (component->awake || !component->gameObject->active || component->IsDead()) continue;
        component->awake = true;
        Guard([=] { return component->Description() + ".Awake"; }, [=] { component->Awake(); });
    }
    for (Component* component : shown) {
        if (component->shown || !component->gameObject->active || component->IsDead()) continue;
        component->shown = true;
        Guard([=] { return component->Description() + ".OnEnable"; }, [=] { component->OnEnable(); });
        schedule.Shown(*component);
    }
}

// Null, dead and already leaving objects are ignored, so an OnDestroy may remove its own object
// again without effect.
void World::Remove(GameObject* object) {
    if (!object || object->IsDead() || object->leaving) return;
    std::vector<GameObject*> tree = {object};
    // The list grows while it is walked, until it holds the whole branch. An index survives the
    // moves of the vector, an iterator would not.
    for (std::size_t i = 0; i < tree.size(); ++i) {
        tree[i]->leaving = true;
        for (Transform* child : tree[i]->transform.children) tree.push_back(child->gameObject);
    }
    if (object->active) object->Hide();
    for (GameObject* part : tree) {
        for (std::size_t i = 0; i < part->components.size(); ++i) {
            Component* component = part->components[i].get();
            if (!component->awake) continue;
            Guard([=] { return component->Description() + ".OnDestroy"; }, [=] { component->OnDestroy(); });
        }
    }
    object->transform.Detach();
    for (GameObject* part : tree) {
        for (const auto& component : part->components) component->Die();
        part->transform.Die();
        part->Die();
        // The last object fills the gap: with five objects and place 1, the one at 4 moves to 1
        // and gets that place. Read the place here and not earlier, because previous rounds may
        // have changed it.
        std::size_t place = part->place;
        goneObjects.push_back(std::move(objects[place]));
        if (place + 1 < objects.size()) {
            objects[place] = std::move(objects.back());
            objects[place]->place = place;
        }
        objects.pop_back();
    }
}

void World::RemoveLater(const Ref<GameObject>& object, float afterSeconds) {
    if (object) marked.push_back({double(Time::Now()) + afterSeconds, object});
}

void World::RemoveMarked() {
    // The last messages can mark further objects. Those are removed, too.
    for (std::size_t i = 0; i < marked.size(); ++i) {
        // Remove can add to `marked` and so move its entries. That is why the pointer is taken out
        // and the reference emptied before the call.
        if (marked[i].due > Time::Now()) continue;
        GameObject* object = marked[i].object.Try();
        marked[i].object = nullptr;
        Remove(object);
    }
    std::erase_if(marked, [](const Marked& entry) { return !entry.object; });
}

void World::FreeMemory() {
    // The schedule goes first, while the components it got from Wake still exist.
    schedule.RemoveEnded();
    goneObjects.clear();
}

void World::RemoveAll(bool keptToo) {
    // Roots are collected first because Remove reorders `objects`. They are held as references,
    // since the last messages of one root can remove another.
    std::vector<Ref<GameObject>> roots;
    for (const auto& object : objects) {
        if (!object->transform.parent && (keptToo || !object->keepAcrossScenes))
            roots.emplace_back(object.get());
    }
    for (const auto& root : roots) Remove(root.Try());
}

// Visits a copy of the list, so `visit` may create and remove objects. Sorting by `born` restores
// the order of creation that Remove disturbs.
void World::ForEachActive(const std::function<bool(GameObject&)>& visit) {
    std::vector<GameObject*> active;
    for (const auto& object : objects) {
        if (object->active) active.push_back(object.get());
    }
    std::sort(active.begin(), active.end(), [](auto* a, auto* b) { return a->born < b->born; });
    for (GameObject* object : active) {
        if (!visit(*object)) return;
    }
}

void World::SetPaused(bool paused) {
    ForEachActive([=](GameObject& object) {
        for (std::size_t i = 0; i < object.components.size(); ++i) {
            Component* component = object.components[i].get();
            Guard([=] { return component->Description() + ".OnPause"; }, [=] { component->OnPause(paused); });
        }
        return true;
    });
}

void KeepAcrossScenes(const Ref<GameObject>& object) {
    // RemoveAll asks this of roots only. A child goes or stays with its root.
    object->keepAcrossScenes = true;
}
