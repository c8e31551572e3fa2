// The prefabs of the level in play.
#pragma once

#include "data/state/game_state.h"
#include "engine/objects/ref.h"

class Prefab;

struct LevelDataRecord {
    // Prefabs of the level's theme; a place without a file is null
    Array<Ref<Prefab>, 13> CoverPrefabs; // [0] puzzle board, [5] the others
    Array<Ref<Prefab>, 6> FloorPrefabs;  // looks of a floor, in tile scheme 1
    Array<Ref<Prefab>, 60> TilePrefabs;  // corner tiles: 15 x set + shape; set 0 walls, 1 to 3 the terrains
    // [0] figure, [1] fallen hero, [2 .. 13, 15] hit icons, [14] alert mark of monsters, [16] moving base
    Array<Ref<Prefab>, 17> HeroPrefabs;
    // [0] health bar; kinds 0 to 5 at 3 x kind + tier, 6 to 9 at kind + 13, kind 10 at variant + 22
    Array<Ref<Prefab>, 39> MonsterPrefabs;
    Array<Ref<Prefab>, 39> BossPrefabs; // the same for bosses, without [0]
    Array<Ref<Prefab>, 30> ItemPrefabs; // item kind, above 27 kind - 4

    void LoadTilePrefabs(const Game& game); // corner tiles; sets BoardLook.objectTheme, so call it first
    void LoadPrefabs(Game& game);           // all others; sets the hero's figure
};

extern LevelDataRecord LevelData;
