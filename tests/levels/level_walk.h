// Finds the cells of the open level that the hero can reach, and reports needed items that he can't reach.
#pragma once

#include "data/levels/choice_records.h"
#include "data/levels/level_grids.h"
#include "data/state/cell.h"
#include "data/state/in_play.h"
#include "data/tables/thing_catalogue.h"
#include "engine/base/text.h"
#include "rules/cells/things.h"

#include <gtest/gtest.h>

#include <set>

// The cells that the hero can reach if he wins all fights. He opens doors one by one and may need a key
// elsewhere, so there must be one for each. On puzzle boards he has to choose, and persons may give him keys,
// so all doors count as open.
class Walk {
public:
    explicit Walk(bool breaksWalls, bool throughFire = false, bool openDoors = false)
        : breaksWalls(breaksWalls), throughFire(throughFire), openDoors(openDoors) {
        for (int column = 1; column < InPlay.level.width - 1; ++column) {
            for (int row = 1; row < InPlay.level.height - 1; ++row) {
                if (PieceAt({column, row}).IsHero()) start = {column, row};
            }
        }
        if (start.x == 0) return;
        Reach(start);
        for (bool opened = true; opened;) {
            opened = false;
            for (int colour = 0; colour < 3; ++colour) {
                if (keys[colour] < static_cast<int>(doors[colour].size()) || doors[colour].empty()) continue;
                const GridPoint door = doors[colour].back();
                doors[colour].pop_back();
                --keys[colour];
                Enter(door);
                opened = true;
            }
        }
    }
    bool FindsBook() const { return findsBook; } // one that teaches to break walls
    bool Reaches(int column, int row) const { return reached.contains({column, row}); }

    GridPoint start;

private:
    void Reach(GridPoint cell) {
        if (InPlay.IsOnEdge({cell.x, cell.y}) || (InPlay.cells.solid[cell.x][cell.y] && !breaksWalls)) return;
        const Piece record = PieceAt(cell);
        const int item = record.IsItem() ? record.kind : -1;
        const bool burns = record.IsTerrain() && record.kind == Terrains::BurningGround;
        if ((record.IsTerrain() && !(burns && throughFire)) || !reached.insert({cell.x, cell.y}).second)
            return;
        if (item == ItemKinds::Ability) findsBook = true;
        const int colour = KindOfThing(item).colour;
        if (!openDoors && IsDoor(item)) return doors[colour].push_back(cell);
        if (RoleOfThing(item) == ThingRole::Key) ++keys[colour];
        Enter(cell);
        if (const std::optional<GridPoint> beyond = PortalBeyond(InPlay, item)) Reach(*beyond);
    }
    void Enter(GridPoint cell) {
        for (const GridPoint side : {GridPoint{1, 0}, {0, 1}, {-1, 0}, {0, -1}}) Reach(cell + side);
    }

    bool breaksWalls, throughFire, openDoors, findsBook = false;
    std::set<std::pair<int, int>> reached;
    std::vector<GridPoint> doors[3];
    int keys[3] = {};
};

inline void ExpectNothingLockedAway(bool breaksWalls, bool throughFire = false, bool openDoors = false) {
    CoverBoard(InPlay);
    const Walk walk(breaksWalls, throughFire, openDoors);
    ASSERT_GT(walk.start.x, 0) << "no hero";
    int bosses = 0;
    for (int column = 1; column < InPlay.level.width - 1; ++column) {
        for (int row = 1; row < InPlay.level.height - 1; ++row) {
            const Piece cell = PieceAt({column, row});
            if (!cell.IsMonster() && !cell.IsItem()) continue;
            if (cell.IsMonster() && InPlay.cells.solid[column][row]) continue; // hidden in a wall
            EXPECT_TRUE(walk.Reaches(column, row))
                << TextOf(PieceAt({column, row})) << " at " << column << ", " << row;
            bosses += cell.IsMonster() && cell.level >= InPlay.level.bossLevel;
            if (cell.IsItem() && cell.kind == ItemKinds::Message) {
                EXPECT_TRUE(InPlay.level.signs[cell.number - 1]) << "an empty sign";
            }
            if (cell.IsItem() && IsTalker(cell.kind)) {
                EXPECT_FALSE(ChoiceRecord(InPlay, cell.kind, cell.number)[1].empty())
                    << "a figure without words";
            }
        }
    }
    EXPECT_EQ(bosses, 1);
}
