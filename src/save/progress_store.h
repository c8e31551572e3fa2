// Keeps what the player has reached: the progress, boards and campaigns. Nothing here ends
// a handler: what cannot be saved or read is logged, and false comes back. Then the old file is as it was.
#pragma once

#include <string>

namespace ProgressStore {

// Each player has a progress file of his own, named after Player.name.
bool SaveProgress();
// Of the player who played last. Values that the file lacks stay as they are. False when there is no file, or
// only a damaged one, which is then put aside.
bool LoadProgress();
// Remembers Player.name for the next start, without saving the progress.
bool SaveProgressFileName();

// The progress file as one piece, for copies elsewhere. Replacing it checks the copy first; then call
// LoadProgress.
std::string ProgressFile();
bool ReplaceProgressFile(const std::string& content);

// Saves the level in play, on the campaign board the campaign, and the progress.
bool SaveLevelRecord(const std::string& name);
// The level in play without being asked to, and the progress. While the disk is full it waits, and
// LoadLevelRecord finds it all the same.
bool KeepLevelRecord(const std::string& name);
bool SaveCampaignFile(const std::string& name);
bool SaveBoardFile(const std::string& name);

} // namespace ProgressStore
