// One section of assets/clips.yaml: clips by name, read when the first is played. A clip with a mistake is
// left out and reported.
#pragma once

#include "engine/base/containers.h"
#include "engine/base/log.h"
#include "engine/objects/data_node.h"
#include "engine/objects/resources.h"
#include "engine/pictures/pictures.h"

#include <functional>
#include <map>
#include <string>

namespace ClipFile {
void Read(const std::string& section,
          const std::function<void(const std::string& name, const DataNode&)>& take,
          List<std::string>& mistakes);
}

template<class Clip> class ClipSection {
public:
    ClipSection(const char* section, Clip (*read)(const DataNode&)) : section(section), read(read) {}

    // Null: there is none.
    const Clip* Find(const std::string& name) {
        if (folder != Resources::Folder() || pictures != Pictures::TimesLoaded()) {
            List<std::string> mistakes;
            Check(mistakes);
            for (const std::string& mistake : mistakes) Log::Error(mistake);
        }
        auto found = clips.find(name);
        return found == clips.end() ? nullptr : &found->second;
    }
    // Adds a line for each mistake; returns the number of clips.
    int Check(List<std::string>& mistakes) {
        folder = Resources::Folder();
        pictures = Pictures::TimesLoaded();
        clips = ReadAll(mistakes);
        return static_cast<int>(clips.size());
    }

private:
    std::map<std::string, Clip> ReadAll(List<std::string>& mistakes) const {
        std::map<std::string, Clip> all;
        ClipFile::Read(
            section, [&](const std::string& name, const DataNode& node) { all[name] = read(node); },
            mistakes);
        return all;
    }
    const char* section;
    Clip (*read)(const DataNode&);
    std::string folder;
    int pictures = 0; // Pictures::TimesLoaded() when the clips were read
    std::map<std::string, Clip> clips;
};
