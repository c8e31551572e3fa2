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
std::string FileOf(SavedFolder folder, const std::string& name);
// Ask this before the player decides to replace or delete one. A content that nobody has looked at is kept
// beside the file.
bool Exists(SavedFolder folder, const std::string& name);
// Throws SaveKitNotFoundException.
std::string Load(SavedFolder folder, const std::string& name);
void Save(SavedFolder folder, const std::string& name, const std::string& text);
void Delete(SavedFolder folder, const std::string& name);

// Of campaigns from other players: the id that the service has given them. Empty: the file doesn't say.
std::string IdOf(const std::string& sharedCampaign);
void SaveId(const std::string& sharedCampaign, const std::string& id);

} // namespace SavedTexts
