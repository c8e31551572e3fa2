// What is saved of the game's state: the player's progress, and the board in play. A tag in these tables
// never changes, or the value would be lost from every player's files.
#pragma once

#include "data/state/game.h"
#include "save/saved_field.h"

const List<SavedField>& ProgressFields();

// Whether a board's file holds a value.
enum class InBoardFile {
    No,
    Yes,     // without it there is no saved board
    IfSaved, // keeps its value when the file lacks it
};

struct BoardField {
    SavedField field;
    InBoardFile byKind[4]; // puzzle, journey, quest, campaign
    InBoardFile In(int kind) const { return byKind[kind - 1]; }
};

struct KeptBoard;
List<BoardField> BoardFields(KeptBoard& board); // valid as long as it
