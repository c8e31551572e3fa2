#include "data/tables/balance.h"

#include "data/state/game_state.h"
#include "rules/fight/foe_strength.h"

#include <gtest/gtest.h>

namespace {

class Balance : public testing::Test {
protected:
    void SetUp() override { GameState = {}; }
};

TEST_F(Balance, ThePuzzleBoardHasFullValues) {
    InPlay.mode = Modes::Puzzle;
    EXPECT_EQ(BalanceOf(InPlay).breakCost, (Array<int, 10>{20, 120, 220, 320, 420, 520, 620, 720, 820, 920}));
    EXPECT_EQ(BalanceOf(InPlay).spikeDamage,
              (Array<int, 10>{15, 90, 180, 270, 360, 450, 540, 630, 720, 810}));
    EXPECT_EQ(BalanceOf(InPlay).strikeDamage,
              (Array<int, 10>{15, 30, 60, 120, 240, 480, 960, 1920, 3840, 7680}));
    EXPECT_EQ(BalanceOf(InPlay).revealHeal, (Array<int, 10>{3, 12, 18, 24, 30, 36, 42, 48, 54, 60}));
    EXPECT_EQ(BalanceOf(InPlay).skillCost[2], (Array<int, 3>{30, 60, 90}));
    EXPECT_EQ(BalanceOf(InPlay).poisonStrength,
              (Array<int, 30>{1,  6,  10, 14, 19, 23, 27, 32, 36,  40,  45,  49,  53,  58,  62,
                              66, 71, 75, 79, 84, 88, 92, 97, 101, 105, 110, 114, 118, 123, 127}));
    EXPECT_EQ(StrengthOfMonster(InPlay, 0, 2, 1).health, 16) << "16.5 is rounded to the even number";
    EXPECT_EQ(StrengthOfMonster(InPlay, 10, 1, 1).defence, 6);
}

TEST_F(Balance, TheNormalCourseHalvesThem) {
    InPlay.mode = Modes::Journey;
    EXPECT_EQ(BalanceOf(InPlay).breakCost, (Array<int, 10>{10, 60, 110, 160, 210, 260, 310, 360, 410, 460}));
    EXPECT_EQ(BalanceOf(InPlay).burnDamage[1], (Array<int, 2>{25, 13}));
    EXPECT_EQ(BalanceOf(InPlay).poisonTrapDamage,
              (Array<int, 10>{3, 13, 38, 75, 113, 150, 188, 225, 263, 300}));
    EXPECT_EQ(BalanceOf(InPlay).strikeDamage[9], 4096);
    EXPECT_EQ(BalanceOf(InPlay).poisonStrength[28], 62);
    EXPECT_EQ(StrengthOfMonster(InPlay, 0, 1, 1).defence, 1) << "2 x 1 / 2";
    EXPECT_EQ(StrengthOfMonster(InPlay, 10, 20, 1).defence, 21) << "4 x 10.5 / 2";

    InPlay.hard = true;
    EXPECT_EQ(BalanceOf(InPlay).breakCost[0], 20);
    EXPECT_EQ(StrengthOfMonster(InPlay, 0, 1, 1).defence, 3);
}

} // namespace
