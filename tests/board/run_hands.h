// For runs of many boards: wins one without its fights.
#pragma once

#include "board/board.h"
#include "data/state/cell.h"
#include "data/state/in_play.h"
#include "data/state/kinds.h"
#include "engine/base/text.h"
#include "engine/drawing/camera.h"
#include "play.h"

#include <gtest/gtest.h>

// As if the hero had just won: beside him stood the last foe. He goes through the exit at once.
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
        const Vector2 place =
            Board::Instance->view.camera->WorldToScreen({64.0f * cell.x, 64.0f * cell.y, 0});
        const std::string tap = "tap " + ToText(place.x) + " " + ToText(640 - place.y);
        play.Do("wait 30\n" + tap + "\nwait 20\n" + tap + "\nwait 240");
        return;
    }
    FAIL() << "no room for the exit";
}
