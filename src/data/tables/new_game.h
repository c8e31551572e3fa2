// Resets and repairs the player's progress.
#pragma once

// Resets all progress in GameState. Settings, the player's name and his own boards stay.
void BeginNewGame();

// Replaces values that can't be right, such as unknown heroes, levels or dice. Call it after loading: the
// file may be damaged.
void MendProgress();
// The same for a saved board. Call it after its level is loaded.
void MendRun();
