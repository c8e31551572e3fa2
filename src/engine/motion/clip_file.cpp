#include "engine/motion/clip_file.h"

#include <filesystem>

void ClipFile::Read(const std::string& section,
                    const std::function<void(const std::string& name, const DataNode&)>& take,
                    List<std::string>& mistakes) {
    std::string path = Resources::Folder() + "/clips.yaml";
    if (!std::filesystem::exists(path)) return;
    Attempt(mistakes, [&] {
        DataNode file = DataNode::ReadFile(path);
        const DataNode* clips = file.Find(section);
        if (!clips) return;
        for (const auto& [name, node] : clips->entries) {
            Attempt(mistakes, [&, &clipName = name, &clip = node] { take(clipName, clip); });
        }
    });
}
