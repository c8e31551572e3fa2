// Finds a path between two cells. Searches straight towards the goal and returns the first path it meets, not
// always the shortest, so that a walk looks natural.
#pragma once

#include "data/state/grid_point.h"

#include <cstdint>

class PathGrid;

namespace PathFinder {
// Cells from start to goal, both included; these two may be blocked. Empty: there is no path. All steps go to
// a side neighbour except the first, which may be diagonal. From a cell to itself: that cell twice.
List<GridPoint> Find(const PathGrid& grid, GridPoint start, GridPoint goal);
} // namespace PathFinder

// The cells that can be walked on. A ring of blocked cells surrounds the board, so that no path leaves it.
class PathGrid {
public:
    static constexpr int Columns = 36, Rows = 32;

    PathGrid(); // all cells free
    // These also accept the cells of the ring: -1 to Columns, -1 to Rows. They throw OutOfRange for cells
    // farther out.
    bool IsFree(GridPoint cell) const { return blocked[Index(cell)] == 0; }
    void Block(GridPoint cell) { blocked[Index(cell)] = 1; }
    void Free(GridPoint cell) { blocked[Index(cell)] = 0; }

private:
    friend List<GridPoint> PathFinder::Find(const PathGrid&, GridPoint, GridPoint);
    static constexpr int Width = Columns + 2, Height = Rows + 2;
    static int Index(GridPoint cell);

    std::uint8_t blocked[Width * Height] = {};
};
