#include "data/state/cell.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "data/state/level_data.h"

#include <gtest/gtest.h>

namespace {

class Balance : public testing::Test {
protected:
    void SetUp() override {
        GameState = {};
        LevelData = {};
    }
    static void Play(int mode, const char* board) {
        InPlay.mode = mode;
        InPlay.boardKind = board;
        InPlay.BuildBalanceTables();
    }
};

TEST_F(Balance, PuzzleBoardHasFullValues) {
    Play(1, BoardKinds::Puzzle);
    EXPECT_EQ(InPlay.balance.breakCost, (Array<int, 10>{20, 120, 220, 320, 420, 520, 620, 720, 820, 920}));
    EXPECT_EQ(InPlay.balance.spikeDamage, (Array<int, 10>{15, 90, 180, 270, 360, 450, 540, 630, 720, 810}));
    EXPECT_EQ(InPlay.balance.strikeDamage,
              (Array<int, 10>{15, 30, 60, 120, 240, 480, 960, 1920, 3840, 7680}));
    EXPECT_EQ(InPlay.balance.revealHeal, (Array<int, 10>{3, 12, 18, 24, 30, 36, 42, 48, 54, 60}));
    EXPECT_EQ(InPlay.balance.skillCost[2], (Array<int, 3>{30, 60, 90}));
    EXPECT_EQ(InPlay.balance.poisonStrengthTable,
              (Array<int, 30>{1,  6,  10, 14, 19, 23, 27, 32, 36,  40,  45,  49,  53,  58,  62,
                              66, 71, 75, 79, 84, 88, 92, 97, 101, 105, 110, 114, 118, 123, 127}));
    EXPECT_EQ(InPlay.balance.monsterHealthTable[0][1], 16) << "16.5 goes to the even neighbour";
    EXPECT_EQ(InPlay.balance.monsterDefenceTable[10][0], 6);
}

TEST_F(Balance, NormalCourseHalvesThem) {
    Play(2, BoardKinds::Journey);
    EXPECT_EQ(InPlay.balance.breakCost, (Array<int, 10>{10, 60, 110, 160, 210, 260, 310, 360, 410, 460}));
    EXPECT_EQ(InPlay.balance.burnDamage[1], (Array<int, 2>{25, 13}));
    EXPECT_EQ(InPlay.balance.poisonTrapDamage, (Array<int, 10>{3, 13, 38, 75, 113, 150, 188, 225, 263, 300}));
    EXPECT_EQ(InPlay.balance.strikeDamage[9], 4096);
    EXPECT_EQ(InPlay.balance.poisonStrengthTable[28], 62);
    EXPECT_EQ(InPlay.balance.monsterDefenceTable[0][0], 1) << "2 x 1 / 2";
    EXPECT_EQ(InPlay.balance.monsterDefenceTable[10][19], 21) << "4 x 10.5 / 2";

    InPlay.hard = true;
    InPlay.BuildBalanceTables();
    EXPECT_EQ(InPlay.balance.breakCost[0], 20);
    EXPECT_EQ(InPlay.balance.monsterDefenceTable[0][0], 3);
}

} // namespace
