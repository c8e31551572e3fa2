// What is seen of the board.
#pragma once

#include "data/state/grid_point.h"

// clang-format off
struct BoardViewState {
    float viewX = -32;                                       // where the view of the board moves to
    float viewY = -32;
    int zoom = 0;                                            // 0, 1 or 2: scale 1, 0.75 or 0.5
    GridPoint pointedAt;                                     // tapped last, shown by the status panel
};
// clang-format on

extern BoardViewState& BoardLook;
