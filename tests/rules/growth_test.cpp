#include "rules/hero/growth.h"

#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "rules/bag/bag_use.h"
#include "rules/bag/finds.h"
#include "rules/bag/worn_effects.h"
#include "rules/hero/hero_strength.h"
#include "rules/hero/run_reset.h"
#include "rules/run/quest_run.h"
#include "rules/teach.h"

#include <algorithm>
#include <functional>
#include <gtest/gtest.h>
#include <set>

namespace {

class HeroGrowth : public testing::Test {
protected:
    static void Start(int mode, int world, int level, int heroClass = 0) {
        GameState = {};
        InPlay.mode = mode;
        InPlay.world = InPlay.worldInPlay = world;
        InPlay.hero.level = level;
        InPlay.hero.heroClass = heroClass;
        StartHero(InPlay);
    }
};

TEST_F(HeroGrowth, TheStartDependsOnClassAndLevel) {
    Start(Modes::Puzzle, 1, 1);
    EXPECT_EQ(InPlay.hero.health, 14);
    EXPECT_EQ(InPlay.hero.healthMax, 14);
    EXPECT_EQ(InPlay.hero.energyMax, 10);
    EXPECT_EQ(InPlay.hero.attackBase, 8);
    EXPECT_EQ(InPlay.hero.defenceBase, 4);

    Start(Modes::Puzzle, 1, 4, 3);
    EXPECT_EQ(InPlay.hero.healthMax, 32) << "32.5 is rounded to the even number";

    InPlay.hero.healthBonusPercent = 10;
    InPlay.hero.attackSteps = -2;
    StartHero(InPlay);
    EXPECT_EQ(InPlay.hero.healthMax, 36);
    EXPECT_EQ(InPlay.hero.attackBase, 20);
    EXPECT_EQ(InPlay.hero.attack, 16);
}

TEST_F(HeroGrowth, AbilitiesStartChargedExceptOnTheHardCourse) {
    for (const bool hard : {false, true}) {
        Start(Modes::Quest, 1, 1);
        InPlay.hard = hard;
        ResetHeroForRun(InPlay);
        EXPECT_EQ(InPlay.hero.charges, List<int>(3, hard ? 0 : 100));
    }
}

TEST_F(HeroGrowth, EachLevelAddsStrengthAndHeals) {
    Start(Modes::Journey, 1, 1);
    const Hero before = InPlay.hero;
    InPlay.hero.health = 1;
    GrowByLevel(InPlay);
    EXPECT_EQ(InPlay.hero.healthMax, before.healthMax + 3);
    EXPECT_EQ(InPlay.hero.health, InPlay.hero.healthMax);
    EXPECT_EQ(InPlay.hero.energyMax, before.energyMax + 2);
    EXPECT_EQ(InPlay.hero.attackBase, before.attackBase + 1.5f);
    EXPECT_EQ(InPlay.hero.defenceBase, before.defenceBase + 0.75f);

    InPlay.hero.growsMost = static_cast<int>(Growth::Attack);
    GrowByLevel(InPlay);
    EXPECT_EQ(InPlay.hero.attackBase, before.attackBase + 1.5f + 3.5f);
}

TEST_F(HeroGrowth, TheChosenValueGrowsMost) {
    Start(Modes::Journey, 1, 1);
    const struct {
        Growth choice;
        float health, energy, attack, defence;
    } cases[] = {{Growth::Health, 5, 2, 1.5f, 0.75f},
                 {Growth::Energy, 3, 4, 1.5f, 0.75f},
                 {Growth::Attack, 3, 2, 3.5f, 0.75f},
                 {Growth::Defence, 3, 2, 1.5f, 1.75f}};
    for (const auto& each : cases) {
        const LevelGains gains = GainsOfLevel(InPlay, each.choice);
        EXPECT_EQ(gains.health, each.health);
        EXPECT_EQ(gains.energy, each.energy);
        EXPECT_EQ(gains.attack, each.attack);
        EXPECT_EQ(gains.defence, each.defence);
    }
}

TEST_F(HeroGrowth, AHalvedValueGainsHalfUntilItIsCured) {
    Start(Modes::Journey, 1, 1);
    InPlay.hero.experience = 15;
    InPlay.hero.halved[0] = InPlay.hero.halved[3] = true; // attack and energy
    const LevelGains gains = GainsAtOnce(InPlay, Growth::Attack);
    EXPECT_EQ(gains.health, 3);
    EXPECT_EQ(gains.energy, 1);
    EXPECT_EQ(gains.attack, 1.75f);
    EXPECT_EQ(gains.defence, 0.75f);
}

TEST_F(HeroGrowth, ExperienceLeftOverCountsForTheNextLevel) {
    for (const auto& [mode, needed] : {std::pair{Modes::Journey, 15}, {Modes::Puzzle, 30}}) {
        Start(mode, 1, 1);
        InPlay.hero.experience = needed - 1;
        EXPECT_FALSE(RaiseLevel(InPlay));
        InPlay.hero.experience += 8;
        EXPECT_TRUE(RaiseLevel(InPlay));
        EXPECT_EQ(InPlay.hero.level, 2);
        EXPECT_EQ(InPlay.hero.experience, 7);
    }
}

// A hero keeps his strength when a new world begins.
TEST_F(HeroGrowth, NothingIsLostBetweenBoards) {
    constexpr int heartAmulet = 37;
    for (const int level : {1, 21, 41}) {
        Start(Modes::Campaign, level / 20 + 1, level, 2);
        const Hero before = InPlay.hero;
        InPlay.hero.bag.Add(BoughtItem(InPlay, heartAmulet));
        ChangeWorn(InPlay, [] { InPlay.hero.bag.items[0].cell = Bag::LastWorn; });
        GrowByLevel(InPlay); // happens at the start of the next board
        EXPECT_GT(InPlay.hero.healthMax, before.healthMax + 15);
        EXPECT_EQ(InPlay.hero.health, InPlay.hero.healthMax);
        ChangeWorn(InPlay, [] { InPlay.hero.bag.items.clear(); });
        EXPECT_GE(InPlay.hero.healthMax, before.healthMax);
        EXPECT_EQ(InPlay.hero.health, InPlay.hero.healthMax);
    }
}

TEST_F(HeroGrowth, VenomGrowsToo) {
    constexpr int venomFang = 16;
    Start(Modes::Journey, 3, 54, 4);
    EXPECT_EQ(InPlay.hero.poisonAttackDamage, 18);
    HeldItem fang = BoughtItem(InPlay, venomFang);
    fang.world = 1;
    fang.cell = fang.WornPlace();
    InPlay.hero.bag.items = {fang};
    Teach(Skills::DoubleVenom);
    RecomputeHero(InPlay);
    EXPECT_EQ(InPlay.hero.poisonAttackDamage, 40);
    InPlay.hero.level = 99;
    RecomputeHero(InPlay);
    EXPECT_EQ(InPlay.hero.poisonAttackDamage, 40) << "above the levels of the world the last tier counts";
}

// The hero is a Rogue who has learned twice to double his venom.
TEST_F(HeroGrowth, LearnedVenomEndsWithANewLevelOrWeapon) {
    constexpr int dirk = 4, venomFang = 16;
    const auto wear = [](int weapon) {
        InPlay.hero.bag.Add(BoughtItem(InPlay, weapon));
        PutOn(InPlay, InPlay.hero.bag.items.back().cell);
    };
    const struct {
        const char* what;
        std::function<void()> happens;
        int times, more;
    } cases[] = {
        {"a weapon without venom changes nothing", [&] { wear(dirk); }, 4, 0},
        {"a weapon with venom", [&] { wear(venomFang); }, 2, 4},
        {"a new level", [] { GrowByLevel(InPlay); }, 2, 0},
        {"the next board", [] { QuestRun::GoOn(InPlay, false); }, 2, 0},
    };
    for (const auto& [what, happens, times, more] : cases) {
        SCOPED_TRACE(what);
        Start(Modes::Quest, 1, 1, HeroKinds::Rogue);
        QuestRun::Begin(InPlay);
        const int venom = InPlay.hero.poisonAttackDamage;
        InPlay.hero.skillPoints = 200;
        for (const int skill : {16, 18, 16}) ASSERT_EQ(LearnSkill(InPlay, skill), Sale::Done);
        happens();
        RecomputeHero(InPlay);
        EXPECT_EQ(InPlay.hero.poisonAttackDamage, times * venom + more);
    }
}

TEST(QuestRuns, ANewWorldBeginsAfterASpecialBoard) {
    const struct {
        int heroLevel, specialLevels, world, worldOfGoods;
    } cases[] = {{19, 0, 1, 1}, {20, 1, 2, 2}, {45, 2, 3, 3}, {60, 3, 4, 4}, {80, 4, 5, 4}};
    for (const auto& each : cases) {
        GameState = {};
        InPlay.mode = Modes::Quest;
        QuestRun::Begin(InPlay);
        InPlay.hero.level = each.heroLevel;
        for (int i = 0; i < each.specialLevels; ++i) InPlay.run.specialLevelsTaken[i] = true;
        QuestRun::GoOn(InPlay, false);
        EXPECT_EQ(InPlay.worldInPlay, each.world) << each.heroLevel;
        EXPECT_EQ(InPlay.worldOfGoods, each.worldOfGoods) << each.heroLevel;
    }

    InPlay.run.specialLevelsTaken = {true, false, false, false, false};
    QuestRun::GoOn(InPlay, true);
    EXPECT_FALSE(QuestRun::IsSpecial(InPlay)) << "a restricted account stays in the first world";
}

TEST(QuestRuns, HaveEachOrdinaryLevelOnce) {
    InPlay.run.place = 5;
    QuestRun::Begin(InPlay);
    const List<int>& levels = InPlay.run.levels;
    const std::set<int> each(levels.begin(), levels.end());
    EXPECT_EQ(levels.Count(), 120);
    EXPECT_EQ(each.size(), 120u);
    EXPECT_EQ(*each.begin(), 1);
    EXPECT_EQ(*each.rbegin(), 123);
    for (const int special : {31, 62, 93}) EXPECT_FALSE(each.contains(special));
    EXPECT_FALSE(std::is_sorted(levels.begin(), levels.end()));
    EXPECT_EQ(InPlay.run.place, 0);
    std::string tiles;
    for (int place = 0; place < 6; ++place) tiles += QuestRun::TilesAt(place);
    EXPECT_EQ(tiles, "bbaabb");
}

} // namespace
