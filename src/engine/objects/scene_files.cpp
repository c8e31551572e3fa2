#include "engine/objects/scene_files.h"

#include "engine/objects/object_files.h"

#include <algorithm>
#include <filesystem>
#include <map>

namespace {

std::map<std::string, std::vector<ObjectPlan>> plans;

std::string PathOf(const std::string& name) {
    return Resources::Folder() + "/scenes/" + name + ".yaml";
}

std::vector<DataNode> ObjectsOf(const std::string& name) {
    DataNode file = DataNode::ReadFile(PathOf(name));
    std::vector<DataNode> objects;
    for (const auto& [key, value] : file.entries) {
        if (key == "extends")
            objects = ObjectsOf(value.AsText());
        else if (key != "objects")
            value.Fail("a scene has only: extends, objects");
    }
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
    return plans[name] = std::move(plan);
}

int CheckAll(List<std::string>& mistakes) {
    int scenes = 0;
    std::filesystem::path folder = Resources::Folder() + "/scenes";
    if (!std::filesystem::exists(folder)) return 0;
    for (const auto& entry : std::filesystem::directory_iterator(folder)) {
        ++scenes;
        try {
            Plan(entry.path().stem().string());
        } catch (const Failure& failure) {
            mistakes.Add(failure.what());
        }
    }
    return scenes;
}

void Forget() {
    plans.clear();
    Prefabs::Forget();
    ObjectFiles::Forget();
}

} // namespace SceneFiles
