// The scenes in assets/scenes, one in each file.
#pragma once

#include "engine/objects/prefab.h"

namespace SceneFiles {

bool Exists(const std::string& name);
// Reads each scene only once. Throws AssetError.
const std::vector<ObjectPlan>& Plan(const std::string& name);
int CheckAll(List<std::string>& mistakes);
void Forget(); // for tests that change the assets; also forgets prefabs

} // namespace SceneFiles
