// Level and campaign texts: those that came with the game, and those that the player saved. Each call returns
// its text, or throws SaveKitNotFoundException.
#pragma once

#include <string>

namespace GameData {

std::string BuildLevelText(); // of the level in play

// Levels and campaigns of the game. A copy of each lies in the save folder afterwards.
std::string BundledLevel(int mode, const std::string& name);
std::string TitleOfBundledLevel(int mode, int level);
inline constexpr const char* BundledCampaigns[] = {"the-sunken-lantern", "the-hollow-king"};
std::string BundledCampaign(const std::string& name);
std::string NumberedCampaign(int number);

// What ProgressStore saved under the name.
std::string LevelRecord(const std::string& name);
std::string LevelRecordFile(const std::string& name);

inline constexpr int Slots = 4;   // for quick saves in the editor
std::string SlotRecord(int slot); // from 1

} // namespace GameData
