#include "data/state/cell.h"
#include "data/state/game_state.h"
#include "data/state/level_data.h"

#include <gtest/gtest.h>

#include <set>

namespace {

class LevelGrids : public testing::Test {
protected:
    void SetUp() override {
        GameState = {};
        LevelData = {};
        LevelData.ResetGrids();
    }
};

TEST_F(LevelGrids, FreshBoardHasARingAndAStart) {
    int ring = 0, start = 0, free = 0;
    for (int column = 0; column < 16; ++column) {
        for (int row = 0; row < 12; ++row) {
            bool edge = column == 0 || row == 0 || column == 15 || row == 11;
            EXPECT_EQ(LevelData.CellTerrain[column][row], edge ? 1 : 0);
            EXPECT_EQ(LevelData.CellBorder[column][row], edge);
            ring += LevelData.CellBorder[column][row];
            start += PieceAt({column, row}).IsHero();
            free += PieceAt({column, row}).IsFree();
        }
    }
    EXPECT_EQ(ring, 52);
    EXPECT_EQ(start, 1);
    EXPECT_EQ(free, 16 * 12 - 1);
    EXPECT_FALSE(LevelData.CellBorder[16][0]) << "outside the board in use";

    LevelData.FillEdgeCells();
    EXPECT_EQ(PieceAt({15, 11}).what, Piece::Terrain);
    EXPECT_EQ(PieceAt({15, 11}).kind, 1);
    EXPECT_TRUE(PieceAt({14, 10}).IsFree());
}

TEST_F(LevelGrids, StrongestMonsterIsTheBoss) {
    InPlay.level.style = 7;
    LevelData.FindBossLevel();
    LevelData.FindWorldStyle();
    EXPECT_EQ(InPlay.level.bossLevel, 1) << "no monsters";
    EXPECT_EQ(InPlay.level.style, 7);

    LevelData.Pieces[3][3] = ReadPiece(CellTextOf(CellKinds::Monster, {9, 7}));
    LevelData.Pieces[5][3] = ReadPiece(CellTextOf(CellKinds::Monster, {8, 7}));
    LevelData.Pieces[4][4] = ReadPiece(CellTextOf(CellKinds::Monster, {2, 5}));
    LevelData.Pieces[6][6] = ReadPiece(CellTextOf(CellKinds::Item, {3, 19}));
    LevelData.Pieces[7][7] = ReadPiece("mon_x");
    LevelData.Pieces[8][8] = ReadPiece("");
    LevelData.Pieces[15][5] = ReadPiece(CellTextOf(CellKinds::Monster, {0, 9}));
    LevelData.FindBossLevel();
    LevelData.FindWorldStyle();
    EXPECT_EQ(InPlay.level.bossLevel, 7);
    EXPECT_EQ(InPlay.level.style, 1) << "of two bosses the last counts";
}

TEST_F(LevelGrids, DeckHoldsEveryOrdinaryLevelOnce) {
    InPlay.run.place = 5;
    LevelData.BuildNumberDeck();
    LevelData.BuildNumberDeck();
    std::set<int> levels(InPlay.run.levels.begin(), InPlay.run.levels.end());
    EXPECT_EQ(InPlay.run.levels.Count(), 120);
    EXPECT_EQ(levels.size(), 120u);
    EXPECT_EQ(*levels.begin(), 1);
    EXPECT_EQ(*levels.rbegin(), 123);
    for (int special : {31, 62, 93}) EXPECT_FALSE(levels.contains(special));
    EXPECT_FALSE(std::is_sorted(InPlay.run.levels.begin(), InPlay.run.levels.end()));
    EXPECT_EQ(InPlay.run.place, 0);

    std::string variants;
    for (const std::string& label : InPlay.run.tileVariants) variants += label;
    EXPECT_EQ(variants.size(), 125u);
    EXPECT_EQ(variants.substr(0, 6), "bbaabb");
    EXPECT_EQ(std::count(variants.begin(), variants.end(), 'b'), 63);
}

TEST(Cells, ReadWhatTheyCan) {
    const struct {
        const char* text;
        std::string kind;
        int values[3];
    } cases[] = {
        {"mon_3_12_1", CellKinds::Monster, {3, 12, 1}}, {"item_23_4", CellKinds::Item, {23, 4, 0}},
        {"item_x_4_1", CellKinds::Item, {0, 4, 1}},     {"player", CellKinds::Hero, {0, 0, 0}},
        {"mon_11_1_1", CellKinds::Free, {0, 0, 0}},     {"item_-1_1_1", CellKinds::Free, {0, 0, 0}},
        {"dragon_1_1_1", CellKinds::Free, {1, 1, 1}},   {"", CellKinds::Free, {0, 0, 0}},
        {"____________", CellKinds::Free, {0, 0, 0}},
    };
    for (const auto& each : cases) {
        Piece record = ReadPiece(each.text);
        EXPECT_EQ(record.Kind, each.kind) << each.text;
        for (int i = 0; i < 3; ++i) EXPECT_EQ(record.Value[i + 1], each.values[i]) << each.text;
    }
    EXPECT_EQ(ReadPiece("mon_1_2_3_4_5_6_7").boss, 7);
    EXPECT_EQ(CellTextOf(CellKinds::Monster, {1, 2, 3}, 8), "mon_1_2_3_0_0_0_0");
}

TEST(Cells, SomeKeepTheirTextUnderTheHero) {
    const auto kept = [](const char* kind, int last) {
        std::string numbers;
        for (int i = 0; i <= last; ++i) {
            if (KeepsText(ReadPiece(CellTextOf(kind, {i})))) numbers += std::to_string(i) + " ";
        }
        return numbers;
    };
    EXPECT_EQ(kept(CellKinds::Item, 33), "6 7 8 9 10 17 18 19 20 21 22 23 ");
    EXPECT_EQ(kept(CellKinds::Terrain, 5), "2 3 ");
    EXPECT_EQ(kept(CellKinds::Monster, 10), "");
}

} // namespace
