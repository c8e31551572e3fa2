// Boards and campaigns that the player saved by name, in four folders.
#pragma once

#include "engine/base/containers.h"

#include <string>

enum class SavedFolder {
    PuzzleBoards, // boards of mode 1
    OtherBoards,
    Campaigns,
    SharedCampaigns, // from other players
};

namespace SavedTexts {

List<std::string> Names(SavedFolder folder); // sorted, as the player typed them
// Throws SaveKitNotFoundException.
std::string Load(SavedFolder folder, const std::string& name);
void Save(SavedFolder folder, const std::string& name, const std::string& text);
void Delete(SavedFolder folder, const std::string& name);

} // namespace SavedTexts
