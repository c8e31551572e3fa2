// The tables of all saved values: the player's progress, and the board in play. Never change a tag, or
// players lose the value in their files.
#pragma once

#include "data/state/game.h"
#include "save/saved_field.h"

const List<SavedField>& ProgressFields();
List<SavedField> DiscoveryFields(Discoveries& of); // part of the progress

// Whether a board's file holds a value.
enum class InBoardFile {
    No,
    Yes,     // required: a file without it is damaged
    IfSaved, // optional: the game keeps its value if the file has none
};

struct BoardField {
    SavedField field;
    InBoardFile byKind[4]; // puzzle, journey, quest, campaign
    InBoardFile In(int kind) const { return byKind[kind - 1]; }
};

struct KeptBoard;
List<BoardField> BoardFields(KeptBoard& board); // valid only while `board` exists
