// The level in play as every scene sees it: its cells, its balance numbers and the prefabs of its theme. The
// level's title, size and lists stand in GameState.
#pragma once

#include "engine/containers.h"

#include <string>

template<class T> using CellGrid = Grid<T, 36, 32>; // [column][row]; the board in use may be smaller

// A tier for each place within a world. Levels outside the table take the nearest one.
struct TierTable {
    Array<int, 31> tiers;
    int operator[](int place) const { return tiers[place < 0 ? 0 : place > 30 ? 30 : place]; }
};

struct LevelDataRecord {
    // Cells
    CellGrid<bool> CellSolid; // a wall
    CellGrid<int>
        CellTerrain; // 0 none, 1 outer ring and barriers, 2 burning ground, 3 ground that puts fire out
    CellGrid<bool> CellSpare;        // true on a fresh board, kept by the level text, read by nobody
    CellGrid<std::string> CellText;  // what stands there, see cell.h
    CellGrid<bool> CellCovered;      // not yet uncovered
    CellGrid<bool> CellBorder;       // the outer ring
    CellGrid<int> CellMonsterHealth; // health left over a scene change, -1 no monster or not fought yet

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
                           3, 3, 3, 3, 3, 3, 3, 3, 3, 3, 3, 3, 3, 3, 3}}; // catalog board: by band + 2

    // The hero, by class
    Array<int, 5> HeroReach; // attack reach less 1; worn items and action 5 change it

    // The level as text (level_text.cpp)
    bool LoadFromText(const std::string& text);
    bool OpenFromText(const std::string& text);
    std::string SaveToText() const;

    // Preparing and inspecting the cells (level_grids.cpp)
    void ResetCellFlags();
    void FillEdgeCells();
    void FillDefaultCells();
    void ResetGrids();
    void FindBossLevel() const;
    void FindWorldStyle() const;

    // Balance numbers (balance_tables.cpp)
    void BuildBalanceTables();
    void ApplyLevelStats(int mode) const;
};

extern LevelDataRecord LevelData;
