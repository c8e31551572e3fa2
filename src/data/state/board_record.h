// Progress that is counted for each kind of board.
#pragma once

struct BoardRecord {
    bool saveExists = false; // the player can continue a saved board
};
