// How deep in the picture things on a cell lie: lower rows in front of upper ones, within a row the right in
// front of the left.
#pragma once

#include "data/state/grid_point.h"

// Corner tiles of the terrain.
inline float CellDepthFlat(GridPoint cell) {
    return static_cast<float>(cell.y / 10.0 + (50 - cell.x) / 100.0);
}

// Everything that stands on the cell.
inline float CellDepth(GridPoint cell) {
    return static_cast<float>(0.1f + cell.y / 10.0 + (50 - cell.x) / 100.0);
}
