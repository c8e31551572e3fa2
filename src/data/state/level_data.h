// The level in play as every scene sees it: its cells, its balance numbers and the prefabs of its theme. The
// level's title, size and lists stand in GameState.
#pragma once

#include "data/state/cell.h"
#include "data/state/grid_point.h"
#include "engine/objects/ref.h"

#include <string>

class Prefab;

// A tier for each place within a world. Levels outside the table take the nearest one.
struct TierTable {
    Array<int, 31> tiers;
    int operator[](int place) const { return tiers[place < 0 ? 0 : place > 30 ? 30 : place]; }
};

// What the hero gains with a level.
struct LevelGains {
    float health, energy, attack, defence;
};

struct LevelDataRecord {
    // Built once, in level_data.cpp: there is much to copy.
    LevelDataRecord();
    LevelDataRecord(const LevelDataRecord&);
    LevelDataRecord& operator=(const LevelDataRecord&);
    ~LevelDataRecord();

    // Cells
    CellGrid<bool> CellSolid;        // a wall
    CellGrid<int> CellTerrain;       // 0 none, 1 ring and barriers, 2 burning, 3 puts fire out
    CellGrid<bool> CellSpare;        // true on a fresh board, kept by the level text, read by nobody
    CellGrid<Piece> Pieces;          // what stands there
    CellGrid<bool> CellCovered;      // not yet uncovered
    CellGrid<bool> CellBorder;       // the outer ring
    CellGrid<int> CellMonsterHealth; // health left over a scene change, -1 no monster or not fought yet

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

    // Prices and amounts by world - 1
    Array<int, 10> BreakCost;        // health that breaking a wall costs
    Array<int, 10> RevealHeal;       // health for each uncovered cell
    Grid<int, 10, 2> BurnDamage;     // [0] the first hit, [1] each further turn
    Array<int, 10> HealPotionAmount; // a fifth of it in a fight
    Array<int, 10> EnergyPotionAmount;
    Grid<int, 10, 3> SkillCost; // energy for break, cure, strike
    Array<int, 10> SpikeDamage;
    Array<int, 10> PoisonTrapDamage;    // lost at once
    Array<int, 10> StrikeDamage;        // of the third skill
    Array<int, 30> PoisonStrengthTable; // 3 x (world - 1) + tier - 1

    // Monsters
    Array<int, 11> MonsterHealthWeight; // by kind
    Array<int, 11> MonsterAttackWeight;
    Array<int, 11> MonsterDefenceWeight;
    Grid<int, 11, 20> MonsterHealthTable; // [kind][level in the world - 1]
    Grid<int, 11, 20> MonsterAttackTable;
    Grid<int, 11, 20> MonsterDefenceTable;
    TierTable LevelTier = {{1, 1, 1, 1, 1, 1, 1, 2, 2, 2, 2, 2, 2, 2, 3, 3,
                            3, 3, 3, 3, 3, 3, 3, 3, 3, 3, 3, 3, 3, 3, 3}}; // by level in the world
    TierTable BandTier = {{1, 1, 1, 1, 1, 1, 2, 2, 2, 2, 3, 3, 3, 3, 3, 3,
                           3, 3, 3, 3, 3, 3, 3, 3, 3, 3, 3, 3, 3, 3, 3}}; // campaign board: by band + 2

    // The hero, by class
    Array<int, 5> HeroReach; // attack reach less 1; worn items and action 5 change it

    // Reads a level text into the cells and GameState. Throws BadLevelText when any of it is unsound, and has
    // then changed nothing. A list of records that the text leaves empty keeps what it held, or is emptied by
    // OpenFromText: use that one to open another level.
    void LoadFromText(const std::string& text);
    void OpenFromText(const std::string& text);
    std::string SaveToText() const;

    void ResetCellFlags();       // covers every cell and marks the outer ring
    void FillEdgeCells();        // terrain and text of the outer ring
    void FillDefaultCells();     // frees every cell
    void ResetGrids();           // a fresh board for the editor, the hero at (2, 2)
    void FindBossLevel() const;  // InPlay.level.bossLevel: the highest monster level
    void FindWorldStyle() const; // InPlay.level.style by the kind of that monster; call after FindBossLevel

    void LoadTilePrefabs(); // corner tiles; sets BoardLook.objectTheme, so call it first
    void LoadPrefabs();     // all others; sets InPlay.hero.figure

    void BuildBalanceTables(); // fills the tables above for the kind of board and the world in play
    void ResetHeroReach();
    // The hero's maxima and base values: as his level says, or one level's growth.
    void StartLevelStats() const;
    LevelGains GainsOfLevel(int choice) const; // 1 to 4: what grows more, in this order
    void ApplyLevelStats() const;
    void ApplyPoisonAttack() const; // PoisonAttackDamage for the hero's level
    static int StrengthDivisor();   // 2: most values are halved, as in the normal course

    // InPlay.run.levels: the levels of the quest board's run, shuffled, with a tile variant for each
    // place.
    static void BuildNumberDeck();
    static void ShuffleNumberDeck();
};

extern LevelDataRecord LevelData;
