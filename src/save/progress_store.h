// Saves and loads the player's progress, boards and campaigns. If something can't be saved or read, the
// functions log it and return false, and the old file is unchanged.
#pragma once

#include "data/state/discoveries.h"

#include <functional>
#include <optional>
#include <string>

namespace ProgressStore {

// Each player has a progress file, named after Player.name. The game only overwrites a file that it has
// read or written itself. If a different file has appeared since then, from a disk that was mounted late or
// from another computer, the game continues with that file and puts its own progress aside.
bool SaveProgress();
// The listener is called when the game continues with another file.
void ListenToOtherProgress(std::function<void()> listener);
// Loads the progress of the player who played last. Values that are missing in the file stay as they are.
// False: there is no file, or it was damaged and was put aside. Throws FileError if the file exists but
// can't be read now.
bool LoadProgress();
void PutProgressAside(); // for a file that can't be read, when the player wants to start again
// Remembers Player.name for the next start, without saving the progress.
bool SaveProgressFileName();

// The whole progress file, for copies elsewhere. ReplaceProgressFile checks the copy first; call
// LoadProgress after it.
std::string ProgressFile();
bool ReplaceProgressFile(const std::string& content);
std::optional<Discoveries> DiscoveriesIn(const std::string& content); // nothing: it isn't a whole progress

// Saves the level in play and the progress; on the campaign board also the campaign.
bool SaveLevelRecord(const std::string& name);
// For automatic saves: saves the level in play and the progress. If the disk is full, the level is written
// later, and GuardedFiles finds it until then.
bool KeepLevelRecord(const std::string& name);
bool SaveCampaignFile(const std::string& name);
bool SaveBoardFile(const std::string& name);

} // namespace ProgressStore
