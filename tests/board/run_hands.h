// For runs of many boards: wins one without its fights.
#pragma once

#include "board/board.h"
#include "data/state/cell.h"
#include "data/state/game_state.h"
#include "data/state/level_data.h"
#include "play.h"

#include <gtest/gtest.h>

// As if the hero had just won: beside him stood the last foe. He goes through the exit at once.
inline void WinAndLeave(Play& play) {
    for (const GridPoint step : {GridPoint{1, 0}, {-1, 0}, {0, 1}, {0, -1}}) {
        const GridPoint cell = GameState.HeroCell + step;
        if (!ParseCell(cell).IsFree() || LevelData.CellSolid[cell] || LevelData.CellBorder[cell] ||
            LevelData.CellTerrain[cell] != 0)
            continue;
        GameState.Foe.Cell = cell;
        Board::Instance->Win();
        GameState.TargetCell = cell;
        Board::Instance->ActOnNeighbour(cell);
        play.Frames(240);
        return;
    }
    FAIL() << "no room for the exit";
}
