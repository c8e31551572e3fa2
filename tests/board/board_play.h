// Plays a drawn level on the puzzle board by pointer and keys.
#pragma once

#include "board/drawn_level.h"
#include "board/kinds/puzzle_board.h"
#include "data/state/game_state.h"
#include "play.h"
#include "rules/turn/turn.h"
#include "screens/taps.h"
#include "ui/input_locks.h"

#include <gtest/gtest.h>

class BoardPlay : public testing::Test {
protected:
    BoardPlay() { GameState = {}; }

    void Open(const std::vector<std::string>& rows, const std::map<char, DrawnThing>& things = {},
              int sizeCode = 1) {
        OpenDrawnLevel(rows, things, sizeCode);
        play.Open("PuzzleBoard");
        play.Frames(65); // until the board takes input
    }
    PuzzleBoard& Board() { return *As<PuzzleBoard>(Board::Instance); }

    // Presses a cell once. The second press carries out what the first has shown.
    void Press(int column, int row) { play.Do("tap " + PlaceOnScreen({column, row})); }
    void Go(int column, int row) {
        Press(column, row);
        if (WouldKillHero(InPlay, {column, row})) { // the game asks first
            Press(column, row);
            play.Frames(50); // an answer counts only after a pause
        }
        Press(column, row);
        play.Frames(1);
        Settle();
    }
    // Waits until nobody moves any more.
    void Settle() {
        for (int frame = 0; frame < 600 && InputLocks::TapLocked.IsHeldBy(LockHolder::Walk); ++frame)
            play.Frames(1);
        play.Frames(20);
    }
    GridPoint Hero() const { return InPlay.hero.cell; }

    Play play{""};
};
