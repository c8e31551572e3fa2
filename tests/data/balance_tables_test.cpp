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
    static void Play(int mode, const char* board, int world, int heroLevel, int heroClass = 0) {
        InPlay.mode = mode;
        InPlay.boardKind = board;
        InPlay.world = InPlay.worldInPlay = world;
        InPlay.hero.level = heroLevel;
        InPlay.hero.heroClass = heroClass;
        InPlay.BuildBalanceTables();
        InPlay.StartLevelStats();
    }
};

TEST_F(Balance, PuzzleBoardHasFullValues) {
    Play(1, BoardKinds::Puzzle, 1, 1);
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
    Play(2, BoardKinds::Journey, 1, 1);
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

TEST_F(Balance, HeroStartsByClassAndLevel) {
    Play(1, BoardKinds::Puzzle, 1, 1);
    EXPECT_EQ(InPlay.hero.health, 14);
    EXPECT_EQ(InPlay.hero.healthMax, 14);
    EXPECT_EQ(InPlay.hero.energyMax, 10);
    EXPECT_EQ(InPlay.hero.attackBase, 8);
    EXPECT_EQ(InPlay.hero.defenceBase, 4);

    Play(1, BoardKinds::Puzzle, 1, 4, 3);
    EXPECT_EQ(InPlay.hero.healthMax, 32) << "32.5 goes to the even neighbour";

    InPlay.hero.healthBonusPercent = 10;
    InPlay.hero.attackBonus = -2;
    InPlay.StartLevelStats();
    EXPECT_EQ(InPlay.hero.healthMax, 36);
    EXPECT_EQ(InPlay.hero.attackBase, 20);
    EXPECT_EQ(InPlay.hero.attack, 16);
}

TEST_F(Balance, LaterLevelsAddSteps) {
    Play(2, BoardKinds::Journey, 1, 1);
    const GameStateData before = GameState;
    InPlay.hero.level = 2;
    InPlay.hero.attackBonus = 1;
    InPlay.hero.health = 1;
    InPlay.ApplyLevelStats();
    EXPECT_EQ(InPlay.hero.healthMax, before.game.hero.healthMax + 3);
    EXPECT_EQ(InPlay.hero.health, InPlay.hero.healthMax) << "a new level heals";
    EXPECT_EQ(InPlay.hero.energyMax, before.game.hero.energyMax + 2);
    EXPECT_EQ(InPlay.hero.attackBase, before.game.hero.attackBase + 1.5f);
    EXPECT_FLOAT_EQ(InPlay.hero.attack, InPlay.hero.attackBase * 1.05f);
    EXPECT_EQ(InPlay.hero.defenceBase, before.game.hero.defenceBase + 0.75f);

    InPlay.hero.extraAttackGrowth = true;
    InPlay.ApplyLevelStats();
    EXPECT_EQ(InPlay.hero.attackBase, before.game.hero.attackBase + 1.5f + 3.5f);

    InPlay.worldInPlay = 2;
    InPlay.hero.level = 21;
    InPlay.ApplyLevelStats();
    EXPECT_EQ(InPlay.hero.healthMax, 77) << "a new world starts afresh";
}

TEST_F(Balance, TheHeroOfAQuestGrowsInEveryWorldAlike) {
    Play(3, BoardKinds::Quest, 2, 21);
    const float before = InPlay.hero.healthMax;
    InPlay.BuildBalanceTables();
    EXPECT_EQ(InPlay.hero.healthMax, before);
    InPlay.ApplyLevelStats();
    EXPECT_EQ(InPlay.hero.healthMax, before + 3);
}

TEST_F(Balance, PoisonedBladesGrowWithTheHero) {
    Play(2, BoardKinds::Journey, 3, 54);
    EXPECT_EQ(InPlay.hero.poisonAttackDamage, 18);
    InPlay.hero.poisonAttackBonus = 2;
    InPlay.hero.poisonAttackDoubled = true;
    InPlay.ApplyPoisonAttack();
    EXPECT_EQ(InPlay.hero.poisonAttackDamage, 40);
    InPlay.hero.level = 99;
    InPlay.ApplyPoisonAttack();
    EXPECT_EQ(InPlay.hero.poisonAttackDamage, 40) << "beyond the world's levels the last tier holds";
}

} // namespace
