// Builds levels for tests from drawings. The first line is the upper row.
#pragma once

#include "data/levels/level_grids.h"
#include "data/levels/level_text.h"
#include "data/state/board_to_open.h"
#include "data/state/cell.h"
#include "data/state/in_play.h"
#include "data/state/kinds.h"
#include "data/tables/thing_catalogue.h"
#include "engine/base/failures.h"
#include "engine/base/text.h"

#include <iterator>
#include <map>
#include <string>
#include <vector>

// What a letter of a drawing stands for: "rat 9" is a rat of level 9, "message-sign 1" the first sign. Items
// have the names of the thing catalogue. Also takes a Piece, or its text in a level.
struct DrawnThing : Piece {
    DrawnThing(const Piece& piece) : Piece(piece) {}
    DrawnThing(const char* words) : DrawnThing(std::string(words)) {}
    DrawnThing(const std::string& words) : Piece(ReadPiece(words)) {
        constexpr const char* monsters[] = {"blob",  "rat",       "leech", "beetle", "snake", "ghost",
                                            "hoard", "wall-face", "giant", "shadow", "person"};
        static_assert(std::size(monsters) == MonsterKinds::Count, "each kind has a name for drawings");
        const std::vector<std::string> parts = Split(words, ' ');
        const auto number = [&](std::size_t place) {
            return place < parts.size() ? std::stoi(parts[place]) : 0;
        };
        for (int kind = 0; kind < MonsterKinds::Count; ++kind) {
            if (parts[0] == monsters[kind]) Piece::operator=(OfMonster(kind, number(1), number(2)));
        }
        for (int kind = 0; kind < ItemKinds::Count; ++kind) {
            const std::string name = kind == ItemKinds::Wearable ? "wearable"
                                     : kind == ItemKinds::Flask  ? "flask"
                                     : kind == ItemKinds::Scroll ? "scroll"
                                                                 : NameOfThing(kind);
            if (parts[0] == name) Piece::operator=(OfItem(kind, number(1), number(2)));
        }
        if (IsFree() && words != "-") throw Failure("nothing is called " + words);
    }
};

// '.' floor, '#' wall, '@' hero, '~' water, '*' fire. `things` explains other letters, such as
// {'m', "rat 9"}. The drawing is in the lower left corner of the board, inside its ring.
inline void OpenDrawnLevel(const std::vector<std::string>& rows,
                           const std::map<char, DrawnThing>& things = {}, int sizeCode = 1) {
    const BoardSize& size = *FindBoardSize(sizeCode);
    InPlay.level.sizeCode = sizeCode;
    InPlay.level.width = size.columns;
    InPlay.level.height = size.rows;
    ClearBoard(InPlay);
    for (int i = 0; i < static_cast<int>(rows.size()); ++i) {
        const int row = static_cast<int>(rows.size()) - i;
        for (int column = 1; column <= static_cast<int>(rows[i].size()); ++column) {
            const char drawn = rows[i][column - 1];
            if (drawn == '#') InPlay.cells.solid[column][row] = true;
            if (drawn == '~') InPlay.cells.terrain[column][row] = Terrains::Water;
            if (drawn == '*') InPlay.cells.terrain[column][row] = Terrains::BurningGround;
            if (drawn == '@') InPlay.hero.cell = {column, row};
            if (const auto thing = things.find(drawn); thing != things.end())
                InPlay.Put({column, row}, thing->second);
        }
    }
    FindBoss(InPlay);
    ToOpen.levelText = LevelTextOf(InPlay);
    ToOpen.recordName = "drawn"; // the first level of a course has a guide
}
