/*
 * Loads text assets once and keeps them until the program ends.
 */
#include "engine/objects/resources.h"

#include "engine/base/files.h"

#include <map>
#include <memory>

namespace Resources {

const std::string& Folder() {
    return Files::AssetsFolder();
}
void SetFolder(const std::string& newFolder) {
    Files::SetAssetsFolder(newFolder);
}

template<> Ref<TextAsset> Load<TextAsset>(const std::string& path) {
    static std::map<std::string, std::unique_ptr<TextAsset>> loaded;
    const std::string file = Folder() + "/" + path + ".txt";
    // A missing file leaves an empty entry, so the next Load looks for it on disk again.
    auto& asset = loaded[file];
    if (asset) return asset.get();
    if (Files::Exists(file)) asset = std::make_unique<TextAsset>(Files::Read(file));
    return asset.get();
}

} // namespace Resources
