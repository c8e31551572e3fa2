// Level and campaign texts: those that came with the game, and those that the player saved. Each call puts
// its text into GameState, or throws SaveKitNotFoundException and changes nothing.
#pragma once

#include <string>

namespace GameData {

// Writes the level in play into ToOpen.levelText.
const std::string& BuildLevelText();

// Levels and campaigns of the game. A copy of each lies in the save folder afterwards.
void LoadBundledLevel(const std::string& name); // ToOpen.levelText
std::string TitleOfBundledLevel(int mode, int level);
inline constexpr const char* BundledCampaigns[] = {"the-sunken-lantern", "the-hollow-king"};
void LoadBundledCampaign(const std::string& name); // ToOpen.campaignText
void LoadNumberedCampaign(int number);             // ToOpen.campaignText

// What ProgressStore saved under the name.
void LoadLevelRecord(const std::string& name); // ToOpen.levelText
std::string LevelRecordFile(const std::string& name);

inline constexpr int Slots = 4;   // for quick saves in the editor
std::string SlotRecord(int slot); // from 1

void LoadCampaignFile(const std::string& name);  // ToOpen.campaignText and what it holds
void LoadCampaignFileB(const std::string& name); // the same, from the campaigns of other players
// Outside the editors, boards of the game; there, the player's own of the list that is open.
void LoadBoardFile(const std::string& name); // ToOpen.levelText

} // namespace GameData
