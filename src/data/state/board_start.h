// How a board begins. A run is what one hero lives through: one board of the puzzle or journey course, all
// boards of a quest or campaign.
#pragma once

enum class BoardStart {
    NewRun,     // a fresh hero on a fresh board, also when he begins it once more
    NextBoard,  // a fresh board for the hero as he is
    AsLeft,     // as the board was when somebody played it last
    LastSave,   // as the player saved it
    LevelStart, // as the hero came to it
};
