// What each kind of board keeps of its own.
#pragma once

struct BoardRecord {
    int courseLevelCount = 0; // levels of its course
    bool saveExists = false;  // there is a board to go on with
};
