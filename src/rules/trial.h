// Tries out what would happen: rules that run while it lives change nothing for good.
#pragma once

#include "data/state/game_state.h"
#include "rules/cells/board_cells.h"

class Trial {
public:
    explicit Trial(BoardCells& cells);
    ~Trial();
    Trial(const Trial&) = delete;
    Trial& operator=(const Trial&) = delete;

private:
    BoardCells& cells;
    List<BoardCells::KeptCell> keptCells;
    List<BoardCells::KeptCell>* outer; // of a trial within a trial
    List<MonsterEntry> monsters;
    Game game = InPlay;
};
