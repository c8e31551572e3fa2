// How a board begins. A run belongs to one hero: it is one board of the puzzle or journey course, or all
// boards of a quest or campaign.
#pragma once

enum class BoardStart {
    NewRun,     // a new hero on a new board, also when the player restarts
    NextBoard,  // a new board; the hero keeps his health, items and skills
    AsLeft,     // the board as the player left it
    LastSave,   // as the player saved it
    LevelStart, // the board and the hero as they were when it began
};
