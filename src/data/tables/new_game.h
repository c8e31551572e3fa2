// Progress as a whole.
#pragma once

// Puts all progress in GameState back to the beginning. Settings, the player's name and his own boards stay.
void BeginNewGame();

// A damaged file may tell of heroes, levels and dice that there are not.
void MendProgress();
// The same for a saved board that goes on, once its level is there.
void MendRun();
