// Shows the ground of the board in the editor: floor, walls and terrains. A change replaces only the tiles
// around its cell.
#pragma once

#include "data/state/game.h"
#include "engine/base/random.h"
#include "engine/objects/ref.h"

class GameObject;

// The grounds that brushes draw. All except walls are stored in InPlay.cells.terrain.
enum class Ground { Wall, Barrier, Fire, Water };

class EditorGround {
public:
    EditorGround();

    void Build(); // replaces all tiles
    void RebuildAround(GridPoint cell, Ground ground);

private:
    RandomSource random;
    List<Ref<GameObject>> floor, edge;
    Array<CellGrid<Ref<GameObject>>, 4> tiles; // by Ground, then by their lower left cell
};
