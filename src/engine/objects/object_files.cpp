/*
 * Reads the prefab files into one map by path and combines object nodes. The first FindPrefab() or
 * PrefabPaths() fills the map; pointers from FindPrefab() lead into it and end with Forget().
 * Resolved() follows `extends` through the prefabs and lays each node over the earlier ones with
 * Merged(), which goes deeper for components and children and replaces other values whole.
 * Change() uses the same merge on one object found by name.
 */
#include "engine/objects/object_files.h"

#include "engine/base/log.h"
#include "engine/objects/resources.h"

#include <algorithm>
#include <filesystem>
#include <map>

namespace {

using Prefabs = std::map<std::string, DataNode>;
std::unique_ptr<Prefabs> prefabs;

// Reads one prefab, or several if it has a range. The range also sets the variables in its path.
void ReadPrefab(const std::string& key, const DataNode& body, Prefabs& all) {
    if (key == "for" || body.kind != DataNode::Kind::Map)
        body.Fail("'" + key + "' is no prefab; what belongs to one is indented");
    // Builds {for: range, path: rest}, so that the range covers the path as well as the body. It
    // is taken out of the body, which would otherwise carry it a second time.
    DataNode entry;
    entry.kind = DataNode::Kind::Map;
    entry.line = body.line;
    entry.file = body.file;
    DataNode rest = body;
    if (const DataNode* range = body.Find("for")) entry.entries.emplace_back("for", *range);
    std::erase_if(rest.entries, [](const auto& part) { return part.first == "for"; });
    entry.entries.emplace_back(key, std::move(rest));
    for (DataNode& single : entry.Expanded()) {
        auto& [path, prefab] = single.entries.front();
        // The first prefab with a path stays; a second one is reported and not stored.
        if (!all.emplace(path, std::move(prefab)).second)
            body.Fail("the prefab '" + path + "' is given twice");
    }
}

const Prefabs& AllPrefabs() {
    if (prefabs) return *prefabs;
    prefabs = std::make_unique<Prefabs>();
    std::filesystem::path folder = Resources::Folder() + "/prefabs";
    // Without the folder the empty map stays in use, and the disk isn't asked again until
    // Forget().
    if (!std::filesystem::exists(folder)) return *prefabs;
    std::vector<std::string> files;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
        if (entry.path().extension() == ".yaml") files.push_back(entry.path().string());
    }
    // The folder is listed in no fixed order. Sorting settles which of two prefabs with the same
    // path is kept.
    std::sort(files.begin(), files.end());
    List<std::string> mistakes;
    for (const std::string& file : files) {
        // Each prefab has its own attempt inside that of its file, so a mistake in one doesn't
        // stop the next.
        Attempt(mistakes, [&] {
            for (const auto& entry : DataNode::ReadFile(file).entries)
                Attempt(mistakes, [&] { ReadPrefab(entry.first, entry.second, *prefabs); });
        });
    }
    for (const std::string& mistake : mistakes) Log::Error(mistake);
    return *prefabs;
}

// Components are a map by class. They can also be a list, if a class occurs twice or has no fields.
DataNode ComponentMap(const DataNode& node) {
    if (node.kind != DataNode::Kind::List) return node;
    DataNode map = node;
    map.kind = DataNode::Kind::Map;
    map.items.clear();
    for (const DataNode& item : node.items) {
        // A bare class name becomes an entry without fields: [Button, {Label: {size: 3}}] turns
        // into Button with nothing and Label with its size.
        if (item.kind == DataNode::Kind::Text) {
            DataNode nothing;
            nothing.line = item.line;
            nothing.file = item.file;
            map.entries.emplace_back(item.text, nothing);
        }
        for (const auto& entry : item.entries) map.entries.push_back(entry);
    }
    return map;
}

DataNode* FindEntry(DataNode& map, const std::string& key) {
    return const_cast<DataNode*>(map.Find(key));
}

void SetEntry(DataNode& map, const std::string& key, const DataNode& value) {
    if (DataNode* old = FindEntry(map, key))
        *old = value;
    else
        map.entries.emplace_back(key, value);
}

// {OtherBoard: {extends: Board, ...}} replaces a class by another one and keeps all values set before.
void ReplaceClass(DataNode& components, const std::string& name, DataNode& fields) {
    const DataNode* extends = fields.Find("extends");
    if (!extends) return;
    const auto replaced = std::ranges::find_if(
        components.entries, [&](const auto& entry) { return entry.first == extends->AsText(); });
    if (replaced == components.entries.end()) extends->Fail("there is no '" + extends->text + "' to replace");
    // Only the key changes, so the component keeps its position and values, and the caller then
    // finds it under the new name.
    replaced->first = name;
    // Must go before the fields are merged, or `extends` would end up among the fields of the
    // component. It also ends the use of the pointer above.
    std::erase_if(fields.entries, [](const auto& entry) { return entry.first == "extends"; });
}

DataNode MergedComponents(const DataNode& base, const DataNode& change) {
    DataNode merged = ComponentMap(base);
    // A copy, because ReplaceClass() removes `extends` from the fields and the change itself must
    // stay as it is.
    for (auto [name, fields] : ComponentMap(change).entries) {
        ReplaceClass(merged, name, fields);
        DataNode* old = FindEntry(merged, name);
        if (!old) {
            merged.entries.emplace_back(name, fields);
            continue;
        }
        // Fields are combined one by one: {size: 3, gap: 1} changed by {size: 4} gives {size: 4,
        // gap: 1}. A component without fields has nothing to combine and takes the new value
        // whole.
        if (old->IsNothing())
            *old = fields;
        else
            for (const auto& [field, value] : fields.entries) SetEntry(*old, field, value);
    }
    return merged;
}

std::string NameOf(const DataNode& object) {
    const DataNode* name = object.Find("name");
    return name ? name->AsText() : "";
}

DataNode MergedChildren(const DataNode& base, const DataNode& change) {
    DataNode merged = base;
    // Ranges are expanded first, so that a change can name a single child that a range makes.
    merged.items = ObjectFiles::Items(base);
    for (const DataNode& child : ObjectFiles::Items(change)) {
        auto same = std::find_if(merged.items.begin(), merged.items.end(),
                                 [&](const DataNode& other) { return NameOf(other) == NameOf(child); });
        // Children without a name are always added, since an empty name would match the first
        // nameless child and merge two unrelated ones.
        if (same == merged.items.end() || NameOf(child).empty())
            merged.items.push_back(child);
        else
            *same = ObjectFiles::Merged(*same, child);
    }
    return merged;
}

} // namespace

namespace ObjectFiles {

const DataNode* FindPrefab(const std::string& path) {
    auto found = AllPrefabs().find(path);
    return found == AllPrefabs().end() ? nullptr : &found->second;
}

std::vector<std::string> PrefabPaths() {
    std::vector<std::string> paths;
    for (const auto& [path, prefab] : AllPrefabs()) paths.push_back(path);
    return paths;
}

void Forget() {
    prefabs.reset();
}

std::vector<DataNode> Items(const DataNode& list) {
    if (!list.IsNothing() && list.kind != DataNode::Kind::List)
        list.Fail("a list of objects is expected here");
    std::vector<DataNode> all;
    for (const DataNode& item : list.items) {
        for (DataNode& single : item.Expanded()) all.push_back(std::move(single));
    }
    return all;
}

DataNode Merged(const DataNode& base, const DataNode& change) {
    DataNode merged = base;
    // Later mistakes are then reported at the object that makes the change, not at its base.
    merged.line = change.line;
    merged.file = change.file;
    merged.kind = DataNode::Kind::Map;
    for (const auto& [key, value] : change.entries) {
        const DataNode* old = base.Find(key);
        // These say where a change belongs and are no values of the object. An `extends` of the
        // base itself is kept.
        if (key == "extends" || key == "change") continue;
        if (old && key == "components")
            SetEntry(merged, key, MergedComponents(*old, value));
        else if (old && key == "children")
            SetEntry(merged, key, MergedChildren(*old, value));
        else
            SetEntry(merged, key, value);
    }
    return merged;
}

DataNode Resolved(const DataNode& object, int depth) {
    // Depth grows with each prefab followed and each level of children, so prefabs that extend
    // each other in a circle end here instead of filling the stack.
    if (depth > 20) object.Fail("extends itself in the end");
    DataNode result = object;
    if (const DataNode* extends = object.Find("extends")) {
        DataNode whole;
        const bool several = extends->kind == DataNode::Kind::List;
        for (const DataNode& path : several ? extends->items : std::vector{*extends}) {
            const DataNode* base = FindPrefab(path.AsText());
            if (!base) path.Fail("there is no prefab '" + path.text + "'");
            const DataNode resolved = Resolved(*base, depth + 1);
            // Later prefabs win over earlier ones: with [Tile, Red], Red is laid over Tile, and
            // the object itself over both.
            whole = whole.IsNothing() ? resolved : Merged(whole, resolved);
            // Set before the object is merged in, so a name that the object gives still replaces
            // the path.
            if (!whole.Find("name")) SetEntry(whole, "name", path);
        }
        result = Merged(whole, object);
    }
    // Runs after the merge, so that children which the object adds are resolved too.
    if (DataNode* children = FindEntry(result, "children")) {
        std::vector<DataNode> resolved;
        for (const DataNode& child : Items(*children)) resolved.push_back(Resolved(child, depth + 1));
        children->items = std::move(resolved);
    }
    return result;
}

bool Change(std::vector<DataNode>& objects, const std::string& name, const DataNode& change) {
    for (DataNode& object : objects) {
        if (NameOf(object) == name) {
            object = Merged(object, change);
            return true;
        }
        // Searches depth first and stops at the first match, so a second object with the same name
        // stays unchanged.
        DataNode* children = FindEntry(object, "children");
        if (children && Change(children->items, name, change)) return true;
    }
    return false;
}

} // namespace ObjectFiles
