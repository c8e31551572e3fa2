// Resets and repairs the player's progress.
#pragma once

// Resets all progress in GameState. Settings, the player's name and his own boards stay.
void BeginNewGame();

struct Game;

// Replaces values that can't be right, such as unknown heroes, levels or dice: a file may be damaged.
void MendProgress();
void MendRun(Game& game); // the same for a saved board
