// The prefabs of the ground on the palette of the board editor.
#pragma once

#include "engine/base/containers.h"
#include "engine/objects/ref.h"

class Prefab;
struct Game;

struct EditorPrefabTableRecord {
    Array<Ref<Prefab>, 8> TerrainPalettePrefabs; // [0 .. 3] brushes, [4 .. 7] their cards

    // For the world, tiles and mode that the editor works on.
    void Load(const Game& game);
};

extern EditorPrefabTableRecord EditorPrefabTable;
