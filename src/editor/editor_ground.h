// The ground of the board in the editor: floor, walls and terrains. A stroke makes only the tiles anew that
// touch its cell.
#pragma once

#include "data/state/game.h"
#include "engine/base/random.h"
#include "engine/objects/ref.h"

class GameObject;

// What the brushes lay. All but walls are a cell's InPlay.cells.terrain.
enum class Ground { Wall, Barrier, Fire, Water };

class EditorGround {
public:
    EditorGround();

    void Build(); // instead of all that was there
    void RebuildAround(GridPoint cell, Ground ground);

private:
    RandomSource random;
    List<Ref<GameObject>> floor, edge;
    Array<CellGrid<Ref<GameObject>>, 4> tiles; // by Ground, then by their lower left cell
};
