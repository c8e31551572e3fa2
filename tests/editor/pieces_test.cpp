// Checks how many pieces may still be placed, and where pieces are placed at random.
#include "data/state/in_play.h"
#include "data/state/kinds.h"
#include "editor/random_filling.h"
#include "rules/cells/spiral_cells.h"

#include <gtest/gtest.h>

#include <map>
#include <utility>

namespace {

// The fixed kind is enough here, because these tests read and use up monsters by their level only.
Piece Monster(int level) {
    return Piece::OfMonster(MonsterKinds::Blob, level, 0);
}

TEST(PieceStock, IsLargerOnLargerBoards) {
    const struct { int size, levels, monsters; } cases[] = {{1, 8, 13}, {2, 13, 34}, {3, 20, 55}};
    int itemsBefore = 0;
    for (const auto& [size, levels, monsters] : cases) {
        PieceStock stock;
        stock.Reset(size);
        int monstersLeft = 0, itemsLeft = 0;
        // Levels count from 1 up to and including Levels(), items from 0 up to Items() - 1. Mixing
        // the two up would skip a level or read past the last item.
        for (int level = 1; level <= stock.Levels(); ++level) monstersLeft += stock.MonstersLeft(level);
        for (int item = 0; item < stock.Items(); ++item) itemsLeft += stock.ItemsLeft(item);
        EXPECT_EQ(stock.Levels(), levels);
        EXPECT_EQ(monstersLeft, monsters);
        // std::exchange hands back the sum of the smaller board and stores the new one in the same
        // step, so the order of the cases matters. The smallest board is compared with 0 and must
        // have at least one item.
        EXPECT_GT(itemsLeft, std::exchange(itemsBefore, itemsLeft));
    }
}

TEST(PieceStock, SaysWhichLevelTheHeroCanReach) {
    InPlay.mode = Modes::Puzzle;
    PieceStock stock;
    stock.Reset(1);
    EXPECT_EQ(stock.HeroLevel(), 1);
    for (int level : {5, 2}) stock.Take(Monster(level));
    EXPECT_EQ(stock.HeroLevel(), 1); // without the strongest monster this gives 20 points
    for (int level : {4, 3}) stock.Take(Monster(level));
    EXPECT_EQ(stock.HeroLevel(), 3);
    // The stock stays as it is from here on. Only the global mode changes, and the same four taken
    // monsters now give level 2 instead of 3, so HeroLevel() has to be worked out anew at each
    // call.
    InPlay.mode = Modes::Journey; // needs 27 points for the next level
    EXPECT_EQ(stock.HeroLevel(), 2);
    InPlay.world = 2; // 207 of 630 points
    EXPECT_EQ(stock.HeroLevel(), 21);
    for (int level : {5, 4, 3, 2}) {
        stock.GiveBack(Monster(level));
        EXPECT_EQ(stock.HeroLevel(), 21); // heroes start that world with level 21
    }
}

TEST(PieceStock, UsedUpLevelsAreSkipped) {
    PieceStock stock;
    stock.Reset(1); // boards of this size have no monsters of levels 7 and 8
    // The second argument is the direction of the search. Upwards from 7 both 7 and 8 are used up,
    // so the search goes on at level 1. Downwards from 8 it stops at 6.
    EXPECT_EQ(stock.FindLevel(7, 1), 1);
    EXPECT_EQ(stock.FindLevel(8, -1), 6);
    stock.limited = false;
    EXPECT_EQ(stock.FindLevel(7, 1), 7);
    stock.limited = true;
    for (int level = 1; level <= 8; ++level) {
        while (stock.MonstersLeft(level) > 0) stock.Take(Monster(level));
    }
    // With all levels used up there is nothing to find. The search must still end, and it gives
    // back the level it started from.
    EXPECT_EQ(stock.FindLevel(3, 1), 3);
}

TEST(SpiralCells, StartBesideTheCentreAndGoAroundIt) {
    const List<GridPoint> cells = SpiralCells({5, 5}, 16, 12);
    // The runs grow as 1, 1, 2, 2, 3: one cell to the right, one to a smaller y, two left, two to
    // a larger y, three right. The centre itself is not in the list.
    const List<GridPoint> first = {{6, 5}, {6, 4}, {5, 4}, {4, 4}, {4, 5}, {4, 6}, {5, 6}, {6, 6}, {7, 6}};
    EXPECT_TRUE(std::equal(first.begin(), first.end(), cells.begin()));
    // Started from a corner, each cell comes exactly once.
    std::map<std::pair<int, int>, int> seen;
    for (GridPoint cell : SpiralCells({0, 11}, 16, 12)) ++seen[{cell.x, cell.y}];
    // From a corner most of the spiral lies outside the board and is left out. What remains is 192
    // - 1 = 191 cells, all but the start.
    EXPECT_EQ(seen.size(), 16 * 12 - 1);
    EXPECT_EQ(seen.count({0, 11}), 0);
}

TEST(RandomFilling, StrongMonstersAreFarAwayAndNoLimitIsExceeded) {
    RandomSource random(7);
    for (int round = 0; round < 200; ++round) {
        const int size = round % 3 + 1;
        const int columns = size == 1 ? 14 : size == 2 ? 24 : 34, rows = columns - 4;
        const List<GridPoint> cells = SpiralCells({1, 1}, columns, rows);
        const List<ScatteredPiece> pieces = ScatterPieces(cells, {size, 10, 0}, random);
        ASSERT_TRUE(size != 1 || pieces.Count() == 22) << pieces.Count();

        // A fresh stock of the same size is charged with what was scattered. A count below zero
        // afterwards means that more pieces were placed than the board may have.
        PieceStock stock;
        stock.Reset(size);
        std::map<int, List<int>> distances; // by level: numbers of cells in the spiral
        for (const ScatteredPiece& piece : pieces) {
            const Piece& record = piece.piece;
            ASSERT_FALSE(record.IsFree());
            stock.Take(record);
            if (!record.IsMonster()) continue;
            ASSERT_LE(record.kind, 5);
            distances[record.level].Add(cells.IndexOf(piece.cell));
        }
        for (int level = 1; level <= stock.Levels(); ++level) ASSERT_GE(stock.MonstersLeft(level), 0);
        for (int item = 0; item < stock.Items(); ++item) ASSERT_GE(stock.ItemsLeft(item), 0);
        // The map is sorted by level, so begin() is the weakest level placed and rbegin() the
        // strongest. For both the first piece in the list is compared by its index in the spiral,
        // which grows with the distance from the start.
        const int nearest = distances.begin()->second[0], farthest = distances.rbegin()->second[0];
        ASSERT_LT(nearest, farthest);
    }
}

TEST(RandomFilling, FewCellsTakeFewPieces) {
    RandomSource random(3);
    const List<GridPoint> cells = SpiralCells({1, 1}, 10, 10);
    for (int count = 0; count < 40; ++count) {
        const List<GridPoint> few(cells.begin(), cells.begin() + count);
        const List<ScatteredPiece> pieces = ScatterPieces(few, {3, 8, 1}, random);
        EXPECT_LE(pieces.Count(), count);
        for (int i = 0; i < pieces.Count(); ++i) {
            for (int j = 0; j < i; ++j) ASSERT_NE(pieces[i].cell, pieces[j].cell);
        }
        // With 3 cells exactly 3 pieces are expected, with 20 cells between 6 and 20.
        EXPECT_GE(pieces.Count(), std::min(count, 6));
    }
}

} // namespace
