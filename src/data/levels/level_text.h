// A level as one text: what editors, saves, campaigns and the web services hand around. The reader fills a
// record of its own, so a damaged text changes nothing.
#pragma once

#include "data/state/game.h"

#include <string_view>

struct BadLevelText : Failure {
    explicit BadLevelText(const std::string& why) : Failure("this is no sound level: " + why) {}
};

struct LevelTextRecord {
    struct Cell {
        bool solid = false;
        int terrain = 0;
        Piece piece;
        bool isKnown = true; // else it holds something that this game does not know, and is free
    };

    int modeIndex = 0, sizeCode = 1, tileTheme = 1, bossLevel = 1, world = 1;
    std::string title, note, author;
    int columns = 0, rows = 0;
    std::vector<Cell> cells; // row by row
    // Older texts end early; what they lack stays as it is.
    std::optional<std::string> tileVariant;
    std::optional<int> worldStyle;
    // signs, givers and the other talkers; nothing where the text has no entry
    Array<OptionalTexts, 6> lists;
};

// Throws BadLevelText.
LevelTextRecord ReadLevelText(std::string_view text);

// Takes the level's place. A text that is unsound changes nothing, and throws BadLevelText.
void OpenLevel(Game& game, const std::string& text);
std::string LevelTextOf(const Game& game);

// The same level, made by this player.
std::string LevelTextBy(const std::string& author, std::string text);

// The size of a board by its code, or null for a code other than 1 to 3.
struct BoardSize {
    int columns, rows, saves;
};
const BoardSize* FindBoardSize(int sizeCode);
