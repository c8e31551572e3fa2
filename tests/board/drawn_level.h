// Builds levels for tests from drawings. The first line is the upper row.
#pragma once

#include "data/levels/level_grids.h"
#include "data/levels/level_text.h"
#include "data/state/board_to_open.h"
#include "data/state/cell.h"
#include "data/state/in_play.h"

#include <map>
#include <string>
#include <vector>

// '.' floor, '#' wall, '@' hero, '~' water, '*' fire. `things` explains other letters, such as {"m",
// "mon_0_1_0"}. The drawing is in the lower left corner of the board, inside its ring.
inline void OpenDrawnLevel(const std::vector<std::string>& rows,
                           const std::map<char, std::string>& things = {}, int sizeCode = 1) {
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
            if (drawn == '~') InPlay.cells.terrain[column][row] = 3;
            if (drawn == '*') InPlay.cells.terrain[column][row] = 2;
            if (drawn == '@') InPlay.hero.cell = {column, row};
            if (const auto thing = things.find(drawn); thing != things.end())
                InPlay.Put({column, row}, ReadPiece(thing->second));
        }
    }
    FindBoss(InPlay);
    ToOpen.levelText = LevelTextOf(InPlay);
    ToOpen.recordName = "drawn"; // the first level of a course has a guide
}
