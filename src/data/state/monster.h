// The monsters of a board.
#pragma once

#include "data/state/cell.h"
#include "data/state/grid_point.h"

// The values that a monster keeps, on its cell and in a fight.
struct MonsterNature {
    int kind = 0;       // of MonsterKinds
    int person = 0;     // which one, if the kind is Person
    int level = 1;      // absolute
    int localLevel = 1; // within its world, 1 to 20
    int world = 1;
    int grade = 1;     // 1 to 3 by its level; part of its name and picture
    int statGrade = 1; // in campaigns and quests, each step above 1 makes it stronger by a percentage
    int tier = 0; // colour that shows its strength, 0 to 3; monsters of the highest tier drop better items
    bool isBoss = false; // its defeat ends the level
    static constexpr int PromotedTier = 3;
    bool IsPromoted() const { return tier == PromotedTier; }
    bool operator==(const MonsterNature&) const = default;
};

struct Monster : MonsterNature {
    int number = 0; // unique on this board
    GridPoint cell;
    Piece drawn;                // as the level text stores it
    int state = 1;              // one of MonsterStates: 0 idle, 1 alert, 2 watching, 3 hunting
    int stateTurns = 0;         // turns left in the state
    bool readyToStrike = false; // hunting, and beside the hero: opens the fight
    int health = -1;            // health left; -1: not fought yet
    bool met = false;           // the hero has fought or touched it, so a disguise no longer works

    bool operator==(const Monster&) const = default;
};

// The part of a saved board about monsters, besides its level text.
struct SavedMonsters {
    CellGrid<int> health;      // health left; -1: no monster, or not fought yet
    List<int> states;          // column, row, state and turns of each
    List<int> tiers;           // in the same order
    List<int> promotedColumns; // cells of the promoted monsters
    List<int> promotedRows;
    List<int> fight, fightDice, fightBonuses; // the current fight, see SaveFight
};

// Monster levels count on through the worlds, 20 in each.
inline constexpr int LevelsOfWorld = 20;
constexpr int LevelsBefore(int world) {
    return LevelsOfWorld * (world - 1);
}
// The level within the world in play, 1 to 20. 0: the monster comes from an earlier world.
constexpr int LevelWithinWorld(int level, int worldInPlay) {
    const int within = level - LevelsBefore(worldInPlay);
    return within > LevelsOfWorld ? (within - 1) % LevelsOfWorld + 1 : within < 0 ? 0 : within;
}
