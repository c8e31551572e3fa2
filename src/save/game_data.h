// Loads level and campaign texts that came with the game or that the player saved. Throws
// SaveKitNotFoundException if there is no such text.
#pragma once

#include <string>

namespace GameData {

std::string BuildLevelText(); // of the level in play

// The game's own levels and campaigns. Loading one also writes a copy to the save folder.
std::string BundledLevel(int mode, const std::string& name);
std::string TitleOfBundledLevel(int mode, int level);
std::string BundledCampaign(const std::string& name);
std::string NumberedCampaign(int number);

// Texts that ProgressStore saved under this name.
std::string LevelRecord(const std::string& name);
std::string LevelRecordFile(const std::string& name);
inline constexpr const char* SavedAsTag = "saved-as";
// The file that the level of an automatic save belongs to. Empty: none, or it has been replaced.
std::string FileOfKeptLevel(const std::string& name);

inline constexpr int Slots = 4;   // for quick saves in the editor
std::string SlotRecord(int slot); // from 1

} // namespace GameData
