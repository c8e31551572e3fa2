/*
 * Turns scene files into lists of object plans and keeps them by scene name. Plan gets the raw
 * objects from ObjectsOf, which starts with those of the extended scene and then adds or changes
 * some, and only the merged result is converted. CheckAll reads the whole folder this way and then
 * checks the scenes that no other one extends.
 */
#include "engine/objects/scene_files.h"

#include "engine/objects/object_files.h"
#include "engine/objects/world.h"

#include <algorithm>
#include <filesystem>
#include <map>
#include <set>

namespace {

std::map<std::string, std::vector<ObjectPlan>> plans;
std::set<std::string> bases; // scenes that others extend; they may refer to objects that only those have

std::string PathOf(const std::string& name) {
    return Resources::Folder() + "/scenes/" + name + ".yaml";
}

std::vector<DataNode> ObjectsOf(const std::string& name) {
    DataNode file = DataNode::ReadFile(PathOf(name));
    std::vector<DataNode> objects;
    for (const auto& [key, value] : file.entries) {
        if (key == "extends") {
            bases.insert(value.AsText());
            objects = ObjectsOf(value.text);
        } else if (key != "objects")
            value.Fail("a scene has only: extends, objects");
    }
    // Runs after the loop over the keys, so the inherited objects are there even if "objects"
    // stands above "extends". A file that extends a scene of two objects and adds one yields
    // three, the inherited ones first.
    for (const DataNode& object : ObjectFiles::Items(file.Get("objects"))) {
        DataNode whole = ObjectFiles::Resolved(object);
        const DataNode* changed = object.Find("change");
        if (!changed)
            objects.push_back(std::move(whole));
        else if (!ObjectFiles::Change(objects, changed->AsText(), whole)) {
            changed->Fail("there is no object '" + changed->text + "' to change");
        }
    }
    return objects;
}

} // namespace

namespace SceneFiles {

bool Exists(const std::string& name) {
    return std::filesystem::exists(PathOf(name));
}

const std::vector<ObjectPlan>& Plan(const std::string& name) {
    auto found = plans.find(name);
    if (found != plans.end()) return found->second;
    std::vector<ObjectPlan> plan;
    for (const DataNode& object : ObjectsOf(name)) plan.push_back(ObjectPlan::Read(object));
    // Stored only when every object was read: after a throw the next call reads the file again.
    // Map entries don't move, so the returned reference stays valid until Forget.
    return plans[name] = std::move(plan);
}

int CheckAll(List<std::string>& mistakes) {
    std::filesystem::path folder = Resources::Folder() + "/scenes";
    if (!std::filesystem::exists(folder)) return 0;
    int scenes = 0;
    List<std::string> found;
    for (const auto& entry : std::filesystem::directory_iterator(folder)) {
        if (entry.path().extension() != ".yaml") continue;
        ++scenes;
        Attempt(found, [&] { Plan(entry.path().stem().string()); });
    }
    // Needs a loop of its own, since bases is complete only after all files were read.
    for (const auto& [name, plan] : plans) {
        if (!bases.contains(name)) World::Check(plan, found);
    }
    // A scene also has the mistakes of the scene that it extends, so equal ones are reported once.
    for (const std::string& mistake : std::set(found.begin(), found.end())) mistakes.Add(mistake);
    return scenes;
}

void Forget() {
    plans.clear();
    Prefabs::Forget();
    ObjectFiles::Forget();
}

} // namespace SceneFiles
