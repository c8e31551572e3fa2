// Progress that is counted for each kind of board.
#pragma once

inline constexpr int PuzzleLevels = 31, JourneyLevels = 125; // of the game's own courses

struct BoardRecord {
    int courseLevelCount = 0; // levels of its course
    bool saveExists = false;  // the player can continue a saved board
};
