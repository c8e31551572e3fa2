#include "engine/objects/prefab.h"

#include "engine/objects/object_files.h"
#include "engine/pictures/pictures.h"

#include <algorithm>
#include <map>

ObjectPlan ObjectPlan::Read(const DataNode& node, int parentLayer) {
    static const List<std::string> known = {"name",     "tag",   "layer",      "active",   "position",
                                            "rotation", "scale", "components", "children", "change"};
    if (node.kind != DataNode::Kind::Map) node.Fail("an object is expected here");
    for (const auto& [key, value] : node.entries) {
        if (!known.Contains(key)) value.Fail("an object has no '" + key + "'");
    }
    ObjectPlan plan;
    plan.where = node.Where();
    if (const DataNode* name = node.Find("name")) plan.name = name->AsText();
    if (const DataNode* tag = node.Find("tag")) plan.tag = tag->AsText();
    const DataNode* layer = node.Find("layer");
    plan.layer = layer ? layer->AsInt() : parentLayer;
    if (const DataNode* active = node.Find("active")) plan.active = active->AsBool();
    if (const DataNode* position = node.Find("position"))
        plan.position = FieldValues::ReadVector(*position, 3);
    if (const DataNode* rotation = node.Find("rotation")) {
        if (rotation->kind == DataNode::Kind::Text)
            plan.rotation = {0, 0, rotation->AsFloat()};
        else
            plan.rotation = FieldValues::ReadVector(*rotation, 3);
    }
    if (const DataNode* scale = node.Find("scale")) {
        if (scale->kind == DataNode::Kind::Text) {
            plan.scale = Vector3{1, 1, 1} * scale->AsFloat();
        } else {
            plan.scale = FieldValues::ReadVector(*scale, 3);
            if (scale->items.size() == 2) plan.scale.z = 1;
        }
    }
    if (const DataNode* components = node.Find("components")) {
        auto add = [&](const std::string& className, const DataNode& fields) {
            Part part;
            part.table = ClassTable::Find(className);
            if (!part.table) fields.Fail("there is no component class '" + className + "'");
            for (const auto& [field, value] : fields.entries) {
                if (field == "enabled") {
                    part.enabled = value.AsBool();
                    continue;
                }
                auto setter = part.table->ReadField(field, value);
                if (!setter) value.Fail(className + " has no field '" + field + "'");
                part.fields.push_back(std::move(setter));
            }
            plan.components.push_back(std::move(part));
        };
        for (const auto& [className, fields] : components->entries) add(className, fields);
        for (const DataNode& item : components->items) {
            if (item.kind == DataNode::Kind::Text) add(item.text, DataNode());
            for (const auto& [className, fields] : item.entries) add(className, fields);
        }
    }
    if (const DataNode* children = node.Find("children")) {
        for (const DataNode& child : children->items) plan.children.push_back(Read(child, plan.layer));
    }
    return plan;
}

static std::map<std::string, std::unique_ptr<Prefab>> loaded;

template<> Ref<Prefab> Resources::Load<Prefab>(const std::string& path) {
    // Prefabs hold sprites of the pictures of their time.
    static int picturesOfLoaded = 0;
    if (picturesOfLoaded != 0 && picturesOfLoaded != Pictures::TimesLoaded()) loaded.clear();
    picturesOfLoaded = Pictures::TimesLoaded();
    auto found = loaded.find(path);
    if (found != loaded.end()) return found->second.get();
    const DataNode* node = ObjectFiles::FindPrefab(path);
    if (!node) return nullptr;
    ObjectPlan plan = ObjectPlan::Read(ObjectFiles::Resolved(*node));
    if (plan.name.empty()) plan.name = path.substr(path.rfind('/') + 1);
    return loaded.emplace(path, std::make_unique<Prefab>(path, std::move(plan))).first->second.get();
}

void Prefabs::Forget() {
    loaded.clear();
}

List<std::string> Prefabs::Paths() {
    List<std::string> paths;
    for (const std::string& path : ObjectFiles::PrefabPaths()) paths.Add(path);
    return paths;
}

int Prefabs::CheckAll(List<std::string>& mistakes) {
    List<std::string> paths;
    try {
        paths = Paths();
    } catch (const Failure& failure) {
        mistakes.Add(failure.what());
    }
    for (const std::string& path : paths) {
        try {
            Resources::Load<Prefab>(path);
        } catch (const Failure& failure) {
            mistakes.Add(failure.what());
        }
    }
    return paths.Count();
}
