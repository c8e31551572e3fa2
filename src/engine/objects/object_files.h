// Resolves `extends` and `change` in prefab and scene files: an object takes everything from another one and
// changes some of it.
#pragma once

#include "engine/objects/data_node.h"

namespace ObjectFiles {

// The prefab of this path as its file describes it, or null.
const DataNode* FindPrefab(const std::string& path);
std::vector<std::string> PrefabPaths();
void Forget();

// The object including everything that it and its children extend.
DataNode Resolved(const DataNode& object, int depth = 0);
// Later keys win; components are joined by class, children by name.
DataNode Merged(const DataNode& base, const DataNode& change);
// Applies {change: name, ...} to the object of this name, at any depth. False: there is none.
bool Change(std::vector<DataNode>& objects, const std::string& name, const DataNode& change);
// The list with an entry for each value of a range.
std::vector<DataNode> Items(const DataNode& list);

} // namespace ObjectFiles
