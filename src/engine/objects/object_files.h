// Resolves `extends` and `change` in prefab and scene files: an object takes everything from another one and
// changes some of it.
#pragma once

#include "engine/objects/data_node.h"

namespace ObjectFiles {

// The prefab with this path as it is in its file. Null: there is none.
const DataNode* FindPrefab(const std::string& path);
std::vector<std::string> PrefabPaths();
void Forget();

// The object including everything that it and its children extend.
DataNode Resolved(const DataNode& object, int depth = 0);
// Later values replace earlier ones. Components are combined by class, children by name.
DataNode Merged(const DataNode& base, const DataNode& change);
// Applies {change: name, ...} to the object of this name, at any depth. False: there is none.
bool Change(std::vector<DataNode>& objects, const std::string& name, const DataNode& change);
// The list with one entry for each value of its ranges.
std::vector<DataNode> Items(const DataNode& list);

} // namespace ObjectFiles
