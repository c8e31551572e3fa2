// Saves and loads the player's progress, boards and campaigns. If something can't be saved or read, the
// functions log it and return false, and the old file is unchanged.
#pragma once

#include "data/state/discoveries.h"

#include <functional>
#include <optional>
#include <string>

namespace ProgressStore {

// Each account has a progress file. If a different one has appeared since the game read or wrote it, from a
// disk that was mounted late or from another computer, the game continues with that file and keeps its own
// progress beside it.
// Also remembers Player.account for the next start.
bool SaveProgress();
// Gives up what waits to be saved of the present account, which then is not the one that plays.
void StopSaving();
// The listener is called when the game continues with another file.
void ListenToOtherProgress(std::function<void()> listener);
void FindPlayer(); // sets Player.account to that which played last
// Loads the progress of Player.account. Values that are missing in the file stay as they are.
// False: there is no file, or it was damaged and was put aside. Throws FileError if the file exists but
// can't be read now.
bool LoadProgress();
void PutProgressAside(); // for a file that can't be read, when the player wants to start again

std::string AsFile(); // the present progress as its file holds it, for copies elsewhere
// Continues with a copy made by AsFile, and keeps the present progress in a "….damaged" file. Throws, and
// changes nothing, if a value in the copy can't be read or the disk is full. Save the progress afterwards.
void TakeOverCopy(const std::string& content);
std::optional<Discoveries> DiscoveriesIn(const std::string& content); // nothing: it isn't a whole progress

// Saves the level in play and the progress; on the campaign board also the campaign. The level belongs to
// this file then, as after SaveBoardFile.
bool SaveLevelRecord(const std::string& name);
// For automatic saves: saves the level in play, the name of the file it belongs to, and the progress. If the
// disk is full, the level is written later, and GuardedFiles finds it until then.
bool KeepLevelRecord(const std::string& name);
bool SaveCampaignFile(const std::string& name);
bool SaveBoardFile(const std::string& name);
// Gives the board in play this title and note and saves it in one of these ways. If that fails, the board
// keeps its old ones.
bool SaveNamed(const std::string& title, const std::string& note, const std::function<bool()>& save);

} // namespace ProgressStore
