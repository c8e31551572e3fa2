/*
 * Loads text files from a folder that can be changed and keeps each by its path for the life of
 * the program.
 */
#include "engine/resources.h"

#include <fstream>
#include <map>
#include <memory>
#include <sstream>

namespace {
std::string folder = "assets";
}

namespace Resources {

const std::string& Folder() {
    return folder;
}
void SetFolder(const std::string& newFolder) {
    folder = newFolder;
}

template<> Ref<TextAsset> Load<TextAsset>(const std::string& path) {
    static std::map<std::string, std::unique_ptr<TextAsset>> loaded;
    auto& asset = loaded[path];
    if (!asset) {
        std::ifstream stream(folder + "/" + path + ".txt", std::ios::binary);
        // The empty entry stays in the map, so the next call for this path tries the file again.
        if (!stream) return nullptr;
        std::ostringstream text;
        text << stream.rdbuf();
        asset = std::make_unique<TextAsset>(text.str());
    }
    return asset.get();
}

} // namespace Resources
