// For tests of several boards: wins a board without fighting.
#pragma once

#include "board/board.h"
#include "data/state/cell.h"
#include "data/state/in_play.h"
#include "data/state/kinds.h"
#include "play.h"
#include "screens/taps.h"

#include <gtest/gtest.h>

// Puts an exit beside the hero, as if the last monster had just been defeated there, and goes through it.
inline void WinAndLeave(Play& play) {
    for (const GridPoint step : {GridPoint{1, 0}, {-1, 0}, {0, 1}, {0, -1}}) {
        const GridPoint cell = InPlay.hero.cell + step;
        const Piece there = PieceAt(cell);
        if (there.IsMonster() || InPlay.cells.solid[cell] || InPlay.IsOnEdge(cell) ||
            InPlay.cells.terrain[cell] != 0)
            continue;
        if (there.IsItem()) Board::Instance->objects.TakeAway(cell);
        InPlay.Put(cell, Piece::OfItem(ItemKinds::Exit));
        Board::Instance->ShowExit(cell);
        const std::string tap = "tap " + PlaceOnScreen(cell);
        play.Do("wait 30\n" + tap + "\nwait 20\n" + tap + "\nwait 240");
        return;
    }
    FAIL() << "no free cell beside the hero";
}
