/*
 * Turns resolved nodes into plans with values and field setters, so that mistakes in a file show
 * up when it is read. Resources::Load<Prefab>() takes the node from ObjectFiles, resolves it,
 * reads it with ObjectPlan::Read() and keeps the result by path. Prefabs::Forget() drops these
 * plans but not the nodes in ObjectFiles, which has a Forget() of its own. CheckAll() loads every
 * known prefab and gathers the mistakes.
 */
#include "engine/objects/prefab.h"

#include "engine/objects/object_files.h"
#include "engine/objects/world.h"
#include "engine/pictures/pictures.h"

#include <algorithm>
#include <map>

namespace {

ObjectPlan::Part ReadComponent(const std::string& className, const DataNode& fields) {
    ObjectPlan::Part part;
    part.table = ClassTable::Find(className);
    if (!part.table) fields.Fail("there is no component class '" + className + "'");
    if (!fields.IsNothing() && fields.kind != DataNode::Kind::Map)
        fields.Fail("the fields of " + className + " are expected here, each with its name");
    for (const auto& [field, value] : fields.entries) {
        // Belongs to the component in general and is taken before the class is asked, so a field
        // of this name in the class can't be set from a file.
        if (field == "enabled") {
            part.enabled = value.AsBool();
            continue;
        }
        // The value is read now and stored later by the setter. An empty setter means that the
        // class doesn't know the field.
        auto setter = part.table->ReadField(field, value);
        if (!setter) value.Fail(className + " has no field '" + field + "'");
        part.fields.push_back(std::move(setter));
    }
    return part;
}

// Reads a map by class, or a list for classes that occur twice or have no fields.
std::vector<ObjectPlan::Part> ReadComponents(const DataNode& node) {
    if (node.kind == DataNode::Kind::Text) node.Fail("components are expected here: {Class: {field: value}}");
    std::vector<ObjectPlan::Part> parts;
    for (const auto& [className, fields] : node.entries) parts.push_back(ReadComponent(className, fields));
    for (const DataNode& item : node.items) {
        if (item.kind == DataNode::Kind::Text) parts.push_back(ReadComponent(item.text, DataNode()));
        for (const auto& [className, fields] : item.entries)
            parts.push_back(ReadComponent(className, fields));
    }
    return parts;
}

// Reports texts with a {name} that no `for` has replaced.
void RefuseUnfilled(const DataNode& node) {
    if (node.text.find('{') != std::string::npos) node.Fail("no 'for' fills '" + node.text + "'");
    for (const DataNode& item : node.items) RefuseUnfilled(item);
    for (const auto& [key, value] : node.entries) RefuseUnfilled(value);
}

int ReadTag(const DataNode& node) {
    const std::string& tag = node.AsText();
    try {
        return Tags::Number(tag);
    } catch (const Failure& mistake) {
        // The failure from Tags::Number() doesn't know the file; Fail() reports the same text for
        // this node.
        node.Fail(mistake.what());
    }
}

int ReadLayer(const DataNode& node) {
    const int layer = node.AsInt();
    if (layer < 0 || layer > 31) node.Fail("layers are numbered from 0 to 31");
    return layer;
}

// A single number turns the object in the plane of the board.
Vector3 ReadRotation(const DataNode& node) {
    // The number becomes the angle about z: 90 gives {0, 0, 90}.
    if (node.kind == DataNode::Kind::Text) return {0, 0, node.AsFloat()};
    return FieldValues::ReadVector(node, 3);
}

// A single number scales all directions. Two numbers leave the depth as it is.
Vector3 ReadScale(const DataNode& node) {
    if (node.kind == DataNode::Kind::Text) return Vector3{1, 1, 1} * node.AsFloat();
    Vector3 scale = FieldValues::ReadVector(node, 3);
    // So [2, 3] gives {2, 3, 1}.
    if (node.items.size() == 2) scale.z = 1;
    return scale;
}

} // namespace

ObjectPlan ObjectPlan::Read(const DataNode& node, int parentLayer) {
    // `extends` is absent because ObjectFiles::Resolved() has used it up; a node that was not
    // resolved is refused here. `change` may remain and has no effect on the plan.
    static const List<std::string> known = {"name",     "tag",   "layer",      "active",   "position",
                                            "rotation", "scale", "components", "children", "change"};
    if (node.kind != DataNode::Kind::Map) node.Fail("an object is expected here");
    for (const auto& [key, value] : node.entries) {
        if (!known.Contains(key)) value.Fail("an object has no '" + key + "'");
        // Each child is checked by its own Read(), so going into them here would repeat the work
        // at every level.
        if (key != "children") RefuseUnfilled(value);
    }
    ObjectPlan plan;
    plan.where = node.Where();
    // Holds unless the object gives a layer. Children are read last and get the final value: under
    // a parent on layer 5, a child without a layer is on 5 too.
    plan.layer = parentLayer;
    if (const DataNode* name = node.Find("name")) plan.name = name->AsText();
    if (const DataNode* tag = node.Find("tag")) plan.tag = ReadTag(*tag);
    if (const DataNode* layer = node.Find("layer")) plan.layer = ReadLayer(*layer);
    if (const DataNode* active = node.Find("active")) plan.active = active->AsBool();
    if (const DataNode* place = node.Find("position")) plan.position = FieldValues::ReadVector(*place, 3);
    if (const DataNode* rotation = node.Find("rotation")) plan.rotation = ReadRotation(*rotation);
    if (const DataNode* scale = node.Find("scale")) plan.scale = ReadScale(*scale);
    if (const DataNode* components = node.Find("components")) plan.components = ReadComponents(*components);
    if (const DataNode* children = node.Find("children")) {
        for (const DataNode& child : children->items) plan.children.push_back(Read(child, plan.layer));
    }
    return plan;
}

static std::map<std::string, std::unique_ptr<Prefab>> loaded;

template<> Ref<Prefab> Resources::Load<Prefab>(const std::string& path) {
    // Prefabs keep sprites, so they must be read again when pictures were loaded again.
    static int picturesOfLoaded = 0;
    // 0 means that this is the first call, when there is nothing to drop yet.
    if (picturesOfLoaded != 0 && picturesOfLoaded != Pictures::TimesLoaded()) loaded.clear();
    picturesOfLoaded = Pictures::TimesLoaded();
    auto found = loaded.find(path);
    if (found != loaded.end()) return found->second.get();
    const DataNode* node = ObjectFiles::FindPrefab(path);
    if (!node) return nullptr;
    // A field may name another prefab, and reading it then comes back to this function. The new
    // prefab therefore enters the map only when its plan is complete.
    ObjectPlan plan = ObjectPlan::Read(ObjectFiles::Resolved(*node));
    // "board/Tile" gives "Tile". Without a slash rfind() returns npos, and adding 1 makes it 0, so
    // the whole path is the name.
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
    const List<std::string> paths = Paths();
    for (const std::string& path : paths) {
        // One attempt for each prefab, so one that can't be read doesn't keep the rest from being
        // checked. Load() finds each path, as the list comes from the same map.
        Attempt(mistakes, [&] { World::Check({&Resources::Load<Prefab>(path)->plan, 1}, mistakes); });
    }
    // Counts the prefabs with mistakes as well.
    return paths.Count();
}
