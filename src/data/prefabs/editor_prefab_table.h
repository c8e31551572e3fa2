// The prefabs of the board editor: tools, dialogs and the pieces on its palette.
#pragma once

#include "engine/base/containers.h"
#include "engine/objects/ref.h"

class Prefab;
struct Game;

struct EditorPrefabTableRecord {
    Array<Ref<Prefab>, 46> EditorPrefabs; // questions, help pages, badges
    Array<Ref<Prefab>, 12>
        TerrainPalettePrefabs; // [0 .. 3] brushes, [4 .. 7] one cell of each, [8 .. 11] two by two
    Array<Ref<Prefab>, 30> ItemPreviewPrefabs; // item kind, above 27 kind - 4

    // For the world, tiles and mode that the editor works on.
    void Load(const Game& game);
};

extern EditorPrefabTableRecord EditorPrefabTable;
