// Finds active objects by name, the newest first, and by tag. Fast with any number of objects.
#pragma once

#include <string>
#include <unordered_map>
#include <vector>

class GameObject;

class ObjectIndex {
public:
    void Add(GameObject* object);
    void Remove(GameObject* object);
    GameObject* NewestNamed(const std::string& name) const; // null: there is none
    const std::vector<GameObject*>& Tagged(int tag) const;  // oldest first

private:
    using Objects = std::vector<GameObject*>; // in the order of their making
    std::unordered_map<std::string, Objects> byName;
    std::unordered_map<int, Objects> byTag;
};

namespace Tags {
inline constexpr int None = 0;
// The tags of assets/project.yaml. An unknown one throws.
int Number(const std::string& tag);
} // namespace Tags
