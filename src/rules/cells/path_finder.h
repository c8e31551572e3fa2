// Finds a way from cell to cell. It hurries towards its goal and is content with the first way it meets, so
// that a walk looks like one of a person, not like that of a surveyor.
#pragma once

#include "data/state/grid_point.h"

#include <cstdint>

class PathGrid;

namespace PathFinder {
// Cells from start to goal, both included; nobody asks whether these two are free. Empty when there is no
// way. All steps go to a side neighbour but the first, which may lead round a corner. From a cell to itself it holds
// that cell twice.
List<GridPoint> Find(const PathGrid& grid, GridPoint start, GridPoint goal);
} // namespace PathFinder

// Which cells can be walked on. A blocked ring lies around them, so that no way leaves the board.
class PathGrid {
public:
    static constexpr int Columns = 36, Rows = 32;

    PathGrid(); // all cells free
    // These take the ring as well: -1 to Columns, -1 to Rows. Farther out they throw.
    bool IsFree(GridPoint cell) const { return blocked[Index(cell)] == 0; }
    void Block(GridPoint cell) { blocked[Index(cell)] = 1; }
    void Free(GridPoint cell) { blocked[Index(cell)] = 0; }

private:
    friend List<GridPoint> PathFinder::Find(const PathGrid&, GridPoint, GridPoint);
    static constexpr int Width = Columns + 2, Height = Rows + 2;
    static int Index(GridPoint cell);

    std::uint8_t blocked[Width * Height] = {};
};
