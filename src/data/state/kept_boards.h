// The boards of other players that the player keeps: five lists, by kind. What is kept of a board stands in
// six lists of GameState, side by side.
#pragma once

#include "data/state/player_progress.h"

inline constexpr std::size_t MostKeptBoards = 10;

template<class Change> void ForEachPartOfKept(int list, Change change) {
    change(Progress.keptTexts[list]);
    change(Progress.keptNames[list]);
    change(Progress.keptSizes[list]);
    change(Progress.keptWorlds[list]);
    change(Progress.keptIds[list]);
    change(Progress.keptPreviews[list]);
}
