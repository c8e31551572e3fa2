// The scenes of assets/scenes, one file each.
#pragma once

#include "engine/objects/prefab.h"

namespace SceneFiles {

bool Exists(const std::string& name);
// Read once a run. Throws AssetError.
const std::vector<ObjectPlan>& Plan(const std::string& name);
int CheckAll(List<std::string>& mistakes);
void Forget(); // tests that change the assets; prefabs are forgotten as well

} // namespace SceneFiles
