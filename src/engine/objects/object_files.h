// How prefab and scene files build on one another: an object that extends another takes all it says and
// changes some of it.
#pragma once

#include "engine/objects/data_node.h"

namespace ObjectFiles {

// The prefab of this path as it stands in its file, or null.
const DataNode* FindPrefab(const std::string& path);
std::vector<std::string> PrefabPaths();
void Forget();

// The object with everything that it and its children extend put in.
DataNode Resolved(const DataNode& object, int depth = 0);
// Later keys win; components are joined by class, children by name.
DataNode Merged(const DataNode& base, const DataNode& change);
// Joins {change: name, ...} into the object of this name, wherever it stands. False when there is none.
bool Change(std::vector<DataNode>& objects, const std::string& name, const DataNode& change);
// The list with every range spelled out.
std::vector<DataNode> Items(const DataNode& list);

} // namespace ObjectFiles
