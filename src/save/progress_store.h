// Keeps what the player has reached: the progress, the board in play, boards and campaigns. Nothing here ends
// a handler: what cannot be saved or read is logged, and false comes back. Then the old file is as it was.
#pragma once

#include <string>

namespace ProgressStore {

// Each player has a progress file of his own, named after GameState.PlayerName.
bool SaveProgress();
// Of the player who played last. Values that the file lacks stay as they are. False when there is no file, or
// only a damaged one, which is then put aside.
bool LoadProgress();
// Remembers GameState.PlayerName for the next start, without saving the progress.
bool SaveProgressFileName();

// The progress file as one piece, for copies elsewhere. Replacing it checks the copy first; then call
// LoadProgress.
std::string ProgressFile();
bool ReplaceProgressFile(const std::string& content);

// Saves the level in play, on the campaign board the campaign, and the progress.
bool SaveLevelRecord(const std::string& name);
bool SaveCampaignFile(const std::string& name);
bool SaveBoardFile(const std::string& name);

// The board in play. Loading changes nothing when it returns false; the caller then begins a new board.
bool SaveBoardState(); // puzzle and journey board
bool LoadBoardState();
bool SaveQuestState(); // quest board
bool LoadQuestState();
bool SaveCampaignState();
bool LoadCampaignState();

} // namespace ProgressStore
