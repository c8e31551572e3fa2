// Reads and writes a level as one text, the form used by editors, saves, campaigns and web services.
// Reading fills a separate record, so a damaged text changes nothing in the game.
#pragma once

#include "data/state/game.h"

#include <string_view>

struct BadLevelText : Failure {
    explicit BadLevelText(const std::string& why) : Failure("this is not a sound level: " + why) {}
};

struct LevelTextRecord {
    struct Cell {
        bool solid = false;
        int terrain = 0;
        Piece piece;
        bool isKnown = true; // false: unknown content, read as a free cell
    };

    int modeIndex = 0, sizeCode = 1, tileTheme = 1, bossLevel = 1, world = 1;
    std::string title, note, author;
    int columns = 0, rows = 0;
    std::vector<Cell> cells; // row by row
    // Missing in some texts. The game then keeps its present tiles.
    std::optional<std::string> tileVariant;
    int worldStyle = 0;
    // signs, givers and the other talking figures; empty if the text has no such list
    Array<OptionalTexts, 6> lists;
};

// Throws BadLevelText.
LevelTextRecord ReadLevelText(std::string_view text);

// Replaces the level in play. Throws BadLevelText if the text is damaged, and changes nothing.
void OpenLevel(Game& game, const std::string& text);
std::string LevelTextOf(const Game& game);

// The same level with this player as its author.
std::string LevelTextBy(const std::string& author, std::string text);

// The size of a board by its code, or null for a code other than 1 to 3.
struct BoardSize {
    int columns, rows, saves;
};
const BoardSize* FindBoardSize(int sizeCode);
