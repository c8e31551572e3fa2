// How deep in the picture things on a cell lie: lower rows in front of upper ones, within a row the right in
// front of the left.
#pragma once

// Corner tiles of the terrain.
inline float CellDepthFlat(int column, int row) {
    return static_cast<float>(row / 10.0 + (50 - column) / 100.0);
}

// Everything that stands on the cell.
inline float CellDepth(int column, int row) {
    return static_cast<float>(0.1f + row / 10.0 + (50 - column) / 100.0);
}
