// Builds the ground of the board: a floor tile under every cell, and walls and terrains from corner tiles. A
// corner tile lies where four cells meet.
#pragma once

#include "data/state/game.h"
#include "engine/base/containers.h"
#include "engine/base/random.h"
#include "engine/objects/ref.h"

class Board;
class GameObject;

// Which of the 15 shapes joins four cells, or -1 when none of them belongs to the terrain. The corners are
// (column, row), (column + 1, row), (column, row + 1), (column + 1, row + 1).
int CornerVariant(bool lowerLeft, bool lowerRight, bool upperLeft, bool upperRight);

// Makes the tile of a layer where this cell meets its neighbours above and to the right; null when none of
// the four belongs to it. Layer 0 is the walls, 1 to 3 the terrains.
Ref<GameObject> LayCornerTile(GridPoint cell, int layer);
// Makes a floor tile for every cell within the ring of barriers. inOrder: the variants follow one another
// instead of being shuffled.
List<Ref<GameObject>> LayFloor(RandomSource& random, bool inOrder = false);
// Makes the outer halves of the barriers that stand around the board.
List<Ref<GameObject>> LayEdge();

class CornerTiles {
public:
    explicit CornerTiles(Board& board) : board(board) {}

    void BuildBoard();
    // Call these after a change of InPlay.cells.solid or terrain: they replace the four tiles that touch the
    // cell.
    void RebuildSolidAround(GridPoint cell);
    void RebuildTerrainAround(GridPoint cell); // after a fire has begun or ended there, perhaps in water

private:
    void PlaceTile(GridPoint cell, int layer);
    void RebuildAround(GridPoint cell, int layer);

    Board& board;
    Array<CellGrid<Ref<GameObject>>, 4> tiles; // of each layer, by their lower left cell
};
