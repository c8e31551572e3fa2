/*
 * Keeps a vector of objects for each name and each tag, sorted by age, so the newest is at the
 * back. Remove() finds the entries by the name and tag that the object has at that moment, so both
 * must still be those it was added with. Tag numbers are positions in a list read once from the
 * project file.
 */
#include "engine/objects/object_index.h"

#include "engine/objects/data_node.h"
#include "engine/objects/game_object.h"
#include "engine/objects/resources.h"

#include <algorithm>

namespace {

bool Older(const GameObject* a, const GameObject* b) {
    return a->Age() < b->Age();
}

void Insert(std::vector<GameObject*>& objects, GameObject* object) {
    // An object shown again may be older than others already there: one with age 3 goes between 2
    // and 5, not to the end.
    objects.insert(std::upper_bound(objects.begin(), objects.end(), object, Older), object);
}

template<class Map, class Key> void Erase(Map& map, const Key& key, GameObject* object) {
    auto entry = map.find(key);
    if (entry == map.end()) return;
    auto& objects = entry->second;
    auto found = std::lower_bound(objects.begin(), objects.end(), object, Older);
    if (found != objects.end() && *found == object) objects.erase(found);
    // An empty vector must not stay, because NewestNamed() takes back() without asking.
    if (objects.empty()) map.erase(entry);
}

} // namespace

void ObjectIndex::Add(GameObject* object) {
    Insert(byName[object->Name()], object);
    if (object->TagNumber() != Tags::None) Insert(byTag[object->TagNumber()], object);
}

void ObjectIndex::Remove(GameObject* object) {
    Erase(byName, object->Name(), object);
    if (object->TagNumber() != Tags::None) Erase(byTag, object->TagNumber(), object);
}

GameObject* ObjectIndex::NewestNamed(const std::string& name) const {
    auto found = byName.find(name);
    return found == byName.end() ? nullptr : found->second.back();
}

// The result is the index's own vector. Showing or hiding an object may change or destroy it, so
// copy it before running code that does.
const std::vector<GameObject*>& ObjectIndex::Tagged(int tag) const {
    static const Objects none;
    auto found = byTag.find(tag);
    return found == byTag.end() ? none : found->second;
}

namespace {

const std::vector<std::string>& KnownTags() {
    static const std::vector<std::string> tags = [] {
        // The empty tag takes position 0, which is Tags::None; the first tag of the project gets
        // 1.
        std::vector<std::string> all = {""};
        DataNode project = DataNode::ReadFile(Resources::Folder() + "/project.yaml");
        for (const DataNode& tag : project.Get("tags").items) all.push_back(tag.AsText());
        return all;
    }();
    return tags;
}

} // namespace

int Tags::Number(const std::string& tag) {
    const auto& tags = KnownTags();
    auto found = std::find(tags.begin(), tags.end(), tag);
    if (found == tags.end()) throw Failure("'" + tag + "' is no tag of assets/project.yaml");
    return static_cast<int>(found - tags.begin());
}
