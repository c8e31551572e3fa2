// Tells the player at once when the game cannot save, over every scene, and tries again until it can. Also
// tells where a file is that could not be used or was replaced.
#pragma once

#include "engine/objects/component.h"
#include "save/guarded_files.h"

#include <map>
#include <string>

class SaveNotice : public Component {
public:
    // Also for other news about the player's files.
    static void Announce(const std::string& headline, const std::string& rest);

    void Update() override;
    void OnGui() override;

    void Hear(GuardedFiles::Kept what, const std::string& trouble);
    void HearOfCopy(GuardedFiles::CopyOf what, const std::string& path);

private:
    void Show(const std::string& headline, const std::string& rest);

    std::map<GuardedFiles::Kept, std::string> troubles; // by what can't be saved
    std::string headline, rest;
    List<std::string> copies; // paths
    float left = 0;           // seconds until it tries again or disappears
};
