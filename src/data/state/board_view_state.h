// The part of the board that the player sees.
#pragma once

#include "data/state/grid_point.h"

// clang-format off
struct BoardViewState {
    float viewX = -32;                                       // the position that the view scrolls to
    float viewY = -32;
    int zoom = 0;                                            // 0, 1 or 2: scale 1, 0.75 or 0.5
    GridPoint pointedAt;                                     // the cell tapped last, shown by the status panel
};
// clang-format on

extern BoardViewState& ViewState;
