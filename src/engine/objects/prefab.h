// The description of an object with all its children, from which copies are made. A prefab is not a scene
// object: it is never found by name, gets no messages and is not drawn. They are in assets/prefabs/*.yaml, by
// path.
#pragma once

#include "engine/objects/class_table.h"
#include "engine/objects/game_object.h"
#include "engine/objects/resources.h"

// An object of a scene or prefab file, already read and checked, so that copies can be made quickly.
struct ObjectPlan {
    std::string name;
    int tag = 0, layer = 0;
    bool active = true;
    Vector3 position, rotation, scale = {1, 1, 1}; // local
    struct Part {
        const ClassTable* table;
        bool enabled = true;
        std::vector<FieldSetter> fields;
    };
    std::vector<Part> components;
    std::vector<ObjectPlan> children;
    std::string where; // file and line

    // Keys: name, tag, layer, active, position, rotation, scale, components, children; see docs/assets.md.
    static ObjectPlan Read(const DataNode& node, int parentLayer = 0);
};

class Prefab : public Object {
public:
    Prefab(std::string path, ObjectPlan plan) : path(std::move(path)), plan(std::move(plan)) {}
    std::string Description() const override { return "prefab " + path; }
    const std::string path;
    const ObjectPlan plan;
};

template<> Ref<Prefab> Resources::Load<Prefab>(const std::string& path);

namespace Prefabs {
// Reads every prefab file and reports all mistakes; returns the number of prefabs.
int CheckAll(List<std::string>& mistakes);
List<std::string> Paths();
void Forget();
} // namespace Prefabs
