// Keeps what the player has reached: the progress, the board in play, boards and campaigns. Nothing here ends
// a handler: what cannot be saved or read is logged, and false comes back. Then the old file is as it was.
#pragma once

#include "data/state/board_start.h"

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

// A board of this kind (one of Modes) as it was left, as the player saved it, or as his hero came to it.
// Loading changes nothing when it returns false; a damaged one is put aside then.
bool SaveBoardState(int kind, BoardStart state = BoardStart::AsLeft);
bool LoadBoardState(int kind, BoardStart state = BoardStart::AsLeft);
bool HasBoardState(int kind, BoardStart state);
// Whether that board, or one of those behind it in BoardStart, can be read.
bool CanGoOn(int kind, BoardStart start);
void ForgetBoardState(int kind, BoardStart state);
// It is over: saves the progress, without a board to go on with, and deletes all that was kept of it. While
// the disk is full its files stay, for the old progress needs them, but nobody finds them any more.
void ForgetBoard(int kind);
void DeleteForgottenBoards(); // by each progress that is saved

} // namespace ProgressStore
