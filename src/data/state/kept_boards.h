// The boards of other players that the player has saved, in five lists by kind. The data of a board is
// spread over six parallel lists in Progress.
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
