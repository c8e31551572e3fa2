#include "engine/motion/clip_file.h"

#include <filesystem>

void ClipFile::Read(const std::string& section,
                    const std::function<void(const std::string& name, const DataNode&)>& take,
                    List<std::string>& mistakes) {
    std::string path = Resources::Folder() + "/clips.yaml";
    if (!std::filesystem::exists(path)) return;
    auto attempt = [&](const std::function<void()>& step) {
        try {
            step();
        } catch (const Failure& mistake) {
            mistakes.Add(mistake.what());
        }
    };
    attempt([&] {
        DataNode file = DataNode::ReadFile(path);
        const DataNode* clips = file.Find(section);
        if (!clips) return;
        for (const auto& [name, node] : clips->entries) {
            attempt([&, &clipName = name, &clip = node] { take(clipName, clip); });
        }
    });
}
