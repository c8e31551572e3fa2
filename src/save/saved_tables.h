// What is saved of the game's state: the player's progress, and the board in play. A tag in these tables
// never changes, or the value would be lost from every player's files.
#pragma once

#include "save/saved_field.h"

const List<SavedField>& ProgressFields();

// Whether a board's file holds a value, and what happens when the board is loaded.
enum class InBoardFile {
    No,
    Yes,     // without it there is no saved board
    IfSaved, // keeps its value when the file lacks it
    Level,   // like Yes, but not read when the run goes on with another level
    LevelIfSaved,
};

struct BoardField {
    SavedField field;
    InBoardFile general; // puzzle and journey board
    InBoardFile quest;   // quest board
    InBoardFile campaign;
};

const List<BoardField>& BoardFields();
