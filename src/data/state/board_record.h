// Progress that is counted for each kind of board.
#pragma once

struct BoardRecord {
    int courseLevelCount = 0; // levels of its course
    bool saveExists = false;  // the player can continue a saved board
};
