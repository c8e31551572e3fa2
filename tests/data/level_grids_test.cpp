#include "data/levels/level_grids.h"
#include "data/state/cell.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "engine/base/text.h"

#include <gtest/gtest.h>

#include <set>

namespace {

class LevelGrids : public testing::Test {
protected:
    void SetUp() override {
        GameState = {};
        ClearBoard(InPlay);
    }
};

TEST_F(LevelGrids, AFreshBoardHasARingAndAStart) {
    int ring = 0, start = 0, free = 0;
    for (int column = 0; column < 16; ++column) {
        for (int row = 0; row < 12; ++row) {
            bool edge = column == 0 || row == 0 || column == 15 || row == 11;
            EXPECT_EQ(InPlay.cells.terrain[column][row], edge ? 1 : 0);
            EXPECT_EQ(InPlay.IsOnEdge({column, row}), edge);
            ring += InPlay.IsOnEdge({column, row});
            start += PieceAt({column, row}).IsHero();
            free += PieceAt({column, row}).IsFree();
        }
    }
    EXPECT_EQ(ring, 52);
    EXPECT_EQ(start, 1);
    EXPECT_EQ(free, 14 * 10 - 1);
}

TEST_F(LevelGrids, TheStrongestMonsterIsTheBoss) {
    InPlay.level.style = 7;
    FindBoss(InPlay);
    EXPECT_EQ(InPlay.level.bossLevel, 1) << "no monsters";
    EXPECT_EQ(InPlay.level.style, 7);

    InPlay.Put({3, 3}, Piece::OfMonster(MonsterKinds::Shadow, 7));
    InPlay.Put({5, 3}, Piece::OfMonster(MonsterKinds::Giant, 7));
    InPlay.Put({4, 4}, Piece::OfMonster(MonsterKinds::Leech, 5));
    InPlay.Put({6, 6}, Piece::OfItem(ItemKinds::Strength, 19));
    InPlay.Put({7, 7}, ReadPiece("mon_x"));
    InPlay.Put({8, 8}, ReadPiece(""));
    FindBoss(InPlay);
    EXPECT_EQ(InPlay.level.bossLevel, 7);
    EXPECT_EQ(InPlay.level.style, 1) << "of two equally strong bosses the last one counts";
}

TEST(Cells, AreReadFromTheirTextAsFarAsPossible) {
    const struct {
        std::string text;
        Piece piece;
    } cases[] = {
        {"mon_3_12_1", Piece::OfMonster(3, 12, 1)},
        {"mon_1_2_3_4_5_6_7", Piece::OfMonster(1, 2, 3, 4, 5, 6, 7)},
        {"item_23_4", Piece::OfItem(23, 4)},
        {"item_x_4_1", Piece::OfItem(0, 4, 1)},
        {"player", Piece::OfHero()},
        {"mon_" + ToText(MonsterKinds::Count) + "_1_1", {}},
        {"item_-1_1_1", {}},
        {"dragon_1_1_1", {}},
        {"", {}},
        {"____________", {}},
    };
    for (const auto& each : cases) EXPECT_EQ(ReadPiece(each.text), each.piece) << each.text;
    EXPECT_EQ(TextOf(Piece::OfMonster(1, 2, 3), 8), "mon_1_2_3_0_0_0_0");
    EXPECT_EQ(TextOf(Piece::OfItem(24, 7, 1)), "item_24_7_1");
}

} // namespace
