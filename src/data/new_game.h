// Puts all progress in GameState back to the beginning. Settings, the player's name and his own boards stay.
#pragma once

void BeginNewGame();
