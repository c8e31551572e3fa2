// Keeps what the player has reached: the progress, boards and campaigns. Nothing here ends
// a handler: what cannot be saved or read is logged, and false comes back. Then the old file is as it was.
#pragma once

#include <functional>
#include <string>

namespace ProgressStore {

// Each player has a progress file, named after Player.name. The game writes only over a file that it has read or
// written itself. If another one has come meanwhile, with a disk that was mounted late or from another machine,
// the game goes on with that one, and puts its own progress aside.
bool SaveProgress();
void ListenToOtherProgress(std::function<void()> listener); // the game goes on with it
// Of the player who played last. Values that the file lacks stay as they are. False: there is no file, or only a
// damaged one, which is then put aside. Throws FileError if there is a file that can't be read now.
bool LoadProgress();
void PutProgressAside(); // it can't be read, and the player wants to begin anew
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
