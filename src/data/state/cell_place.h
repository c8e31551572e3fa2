// Converts cells to positions in the scene. Depth makes lower rows cover upper ones; within a row, the
// right cell covers the left one.
#pragma once

#include "data/state/grid_point.h"
#include "engine/base/maths.h"

inline constexpr float CellSize = 64;

// The depth of a corner tile of the terrain.
inline float CellDepthFlat(GridPoint cell) {
    return static_cast<float>(cell.y / 10.0 + (50 - cell.x) / 100.0);
}

// The depth of everything that stands on a cell.
inline float CellDepth(GridPoint cell) {
    return static_cast<float>(0.1f + cell.y / 10.0 + (50 - cell.x) / 100.0);
}

inline Vector3 PlaceOfCell(GridPoint cell, float depth) {
    return {CellSize * static_cast<float>(cell.x), CellSize * static_cast<float>(cell.y), depth};
}
inline Vector3 PlaceOfCell(GridPoint cell) {
    return PlaceOfCell(cell, CellDepth(cell));
}

inline GridPoint NearestCell(Vector3 place) {
    return {RoundToInt(place.x / CellSize), RoundToInt(place.y / CellSize)};
}
