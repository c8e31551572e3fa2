#include "rules/cells/spiral_cells.h"

List<GridPoint> SpiralCells(GridPoint first, int columns, int rows) {
    // Each ring begins below its upper right corner and goes down, left, up and right.
    constexpr GridPoint sides[4] = {{0, -1}, {-1, 0}, {0, 1}, {1, 0}};
    List<GridPoint> cells;
    for (int ring = 1; cells.Count() < columns * rows - 1; ++ring) {
        GridPoint cell = first + GridPoint{ring, ring};
        for (GridPoint side : sides) {
            for (int step = 0; step < 2 * ring; ++step) {
                cell = cell + side;
                if (cell.x >= 0 && cell.y >= 0 && cell.x < columns && cell.y < rows) cells.Add(cell);
            }
        }
    }
    return cells;
}
