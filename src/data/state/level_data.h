// The prefabs of the level in play.
#pragma once

#include "data/state/game_state.h"
#include "engine/objects/ref.h"

class Prefab;

struct LevelDataRecord {
    // Prefabs of the level's theme; a place without a file is null
    Array<Ref<Prefab>, 6> FloorPrefabs; // looks of a floor, in tile scheme 1
    Array<Ref<Prefab>, 60> TilePrefabs; // corner tiles: 15 x set + shape; set 0 walls, 1 to 3 the terrains
    Ref<Prefab> HeroFigure;

    void LoadTilePrefabs(const Game& game); // corner tiles
    void LoadPrefabs(Game& game);           // all others; sets the hero's figure
};

extern LevelDataRecord LevelData;
