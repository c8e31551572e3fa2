#include "rules/cells/way.h"
#include "rules/fight/foe_strength.h"
#include "rules/monsters/monster_list.h"
#include "rules/monsters/monster_placement.h"
#include "rules/monsters/monster_states.h"
#include "rules/run/campaign_run.h"
#include "rules/run/quest_rolls.h"

#include "board/drawn_level.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "engine/base/random.h"
#include "engine/base/text.h"

#include <gtest/gtest.h>

namespace {

using namespace MonsterStates;

class Monsters : public testing::Test {
protected:
    void Open(const std::vector<std::string>& rows, const std::map<char, DrawnThing>& things) {
        OpenDrawnLevel(rows, things);
        for (auto& column : InPlay.cells.covered) column.Fill(false);
        MonsterList::Begin(InPlay);
    }
    void Turn(GridPoint hero) {
        InPlay.hero.cell = hero;
        Advance(InPlay);
    }
    Monster& First() { return InPlay.monsters[0]; }
};

TEST_F(Monsters, AMonsterWakesFollowsStrikesAndLosesTheHero) {
    Open({"m....@...", "#########"}, {{'m', "blob 1"}});
    EXPECT_EQ(First().state, Idle);
    Turn({5, 2});
    EXPECT_EQ(First().state, Idle) << "only a hero beside the monster wakes it";
    InPlay.hero.cell = {2, 2};
    Advance(InPlay);
    EXPECT_EQ(First().state, Alert);
    Turn({4, 2});
    EXPECT_EQ(First().state, Watching);
    Turn({5, 2});
    EXPECT_EQ(First().state, Hunting);
    Turn({6, 2});
    EXPECT_EQ(First().cell, GridPoint(2, 2)) << "the monster takes one step for each step of the hero";
    EXPECT_TRUE(WaysOf(InPlay).IsFree({1, 2}));
    EXPECT_FALSE(WaysOf(InPlay).IsFree({2, 2}));
    Advance(InPlay);
    Advance(InPlay);
    Advance(InPlay);
    EXPECT_EQ(FindAttacker(InPlay), -1);
    Advance(InPlay);
    EXPECT_EQ(First().cell, GridPoint(5, 2));
    EXPECT_EQ(FindAttacker(InPlay), 0);
    InPlay.hero.unseen = true;
    Advance(InPlay);
    EXPECT_EQ(FindAttacker(InPlay), -1);
}

TEST_F(Monsters, OfTwoReadyMonstersTheLastAttacks) {
    Open({"m@m"}, {{'m', "blob 1"}});
    for (Monster& monster : InPlay.monsters) monster.state = Hunting;
    Advance(InPlay);
    EXPECT_EQ(FindAttacker(InPlay), 1);
}

TEST_F(Monsters, AMonsterThatDoesNotSeeTheHeroGivesUpAfterSomeTurns) {
    Open({"m.#.", "..@.", "...."}, {{'m', "blob 1"}});
    First().state = Watching;
    First().stateTurns = 2;
    Advance(InPlay);
    EXPECT_EQ(First().state, Watching);
    Advance(InPlay);
    EXPECT_EQ(First().state, Idle);
    // Monsters that were summoned or have struck have no number of turns. They hunt for ever.
    First().state = Hunting;
    First().stateTurns = 0;
    for (int i = 0; i < 20; ++i) Advance(InPlay);
    EXPECT_EQ(First().state, Hunting);

    InPlay.level.style = 1; // monsters never calm down here
    First().state = Watching;
    First().stateTurns = 2;
    for (int i = 0; i < 20; ++i) Advance(InPlay);
    EXPECT_EQ(First().state, Watching);
}

TEST_F(Monsters, MonstersDoNotSeeThroughObjects) {
    struct {
        std::string row;
        bool sees;
    } cases[] = {{"m...@", true}, {"m.#.@", false}, {"m.c.@", false}, {"m.n.@", false}, {"m@", true}};
    for (const auto& each : cases) {
        Open({each.row}, {{'m', "blob 1"}, {'n', "blob 1"}, {'c', "coin-pile"}});
        EXPECT_EQ(SightOfHero(InPlay, {1, 1}) != GridPoint(), each.sees) << each.row;
    }
    Open({"m...@"}, {{'m', "blob 1"}});
    InPlay.cells.covered[3][1] = true;
    EXPECT_EQ(SightOfHero(InPlay, {1, 1}), GridPoint());
}

TEST_F(Monsters, SavedMonstersAreRestored) {
    Open({"m..n.@", "......"}, {{'m', "blob 1"}, {'n', "rat 2"}});
    First().state = Hunting;
    First().stateTurns = -2;
    First().health = 3;
    First().tier = 3;
    First().cell = {2, 1};
    MonsterList::Call(InPlay, {6, 1}, Piece::OfMonster(MonsterKinds::WallFace, 3));
    const SavedMonsters saved = MonsterList::Saved(InPlay);
    InPlay.PutAll(InPlay.Pieces());
    MonsterList::Begin(InPlay);
    MonsterList::Restore(InPlay, saved);
    const Monster& monster = *InPlay.MonsterAt({2, 1});
    EXPECT_EQ(monster.state, Hunting);
    EXPECT_EQ(monster.stateTurns, -2);
    EXPECT_EQ(monster.health, 3);
    EXPECT_EQ(monster.tier, 3);
    EXPECT_EQ(InPlay.MonsterAt({4, 2})->health, -1);
    EXPECT_TRUE(InPlay.MonsterAt({6, 1})->met) << "a called monster is not disguised";
}

// `Loose` pieces have no fixed place. Weak monsters are put near the hero, strong ones far away, and none is
// lost.
TEST_F(Monsters, LoosePiecesArePlacedByStrength) {
    double near = 0, far = 0;
    for (int round = 0; round < 200; ++round) {
        InPlay.luck = RandomSource(round);
        Open({"............", "............", "............", "ww..........", "ws..........", "cs..........",
              "............", "............", "@...........", "............"},
             {{'w', "blob 1 1"}, {'s', "blob 12 1"}, {'c', "coin-pile 0 1"}});
        MonsterPlacement::Place(InPlay);
        int weak = 0, strong = 0, coins = 0;
        for (int column = 0; column < InPlay.level.width; ++column) {
            for (int row = 0; row < InPlay.level.height; ++row) {
                const Piece there = PieceAt({column, row});
                const double distance = std::max(std::abs(column - 1), std::abs(row - 2));
                if (there.IsItem()) ++coins;
                if (!there.IsMonster()) continue;
                (there.level == 1 ? weak : strong) += 1;
                (there.level == 1 ? near : far) += distance;
            }
        }
        ASSERT_EQ(weak, 3);
        ASSERT_EQ(strong, 2);
        ASSERT_EQ(coins, 1);
    }
    EXPECT_LT(near / 3 * 1.8, far / 2);
}

// One area can be reached only by a portal, and one not at all. Persons stay where they were drawn.
TEST_F(Monsters, NothingIsPlacedWhereTheHeroCannotGo) {
    constexpr GridPoint person = {1, 1};
    bool beyondPortal = false;
    for (int round = 0; round < 50; ++round) {
        InPlay.luck = RandomSource(round);
        Open({"........", "@p.P..c.", "x...c..."},
             {{'c', "coin-pile 0 1"}, {'x', "person 1 1"}, {'p', "portal-1"}, {'P', "portal-2"}});
        for (int column = 1; column < InPlay.level.width; ++column) {
            for (int row = 1; row < InPlay.level.height; ++row) {
                const bool rock = column == 3 || column == 6 || column >= 8 || row >= 4;
                if (rock) InPlay.cells.terrain[column][row] = Terrains::Barrier;
            }
        }
        MonsterPlacement::Place(InPlay);
        EXPECT_TRUE(PieceAt(person).IsMonster());
        for (int row = 1; row <= 3; ++row) {
            EXPECT_FALSE(PieceAt({7, row}).IsItem());
            for (int column : {4, 5}) beyondPortal |= PieceAt({column, row}).kind == ItemKinds::Coins;
        }
    }
    EXPECT_TRUE(beyondPortal);
}

TEST_F(Monsters, ColoursShowTheStrength) {
    struct {
        int world, style;
        bool hard;
        int boss, level, tier;
    } cases[] = {{1, 0, false, 13, 11, 0}, {1, 0, false, 13, 12, 1}, {1, 0, false, 13, 13, 1},
                 {3, 1, true, 13, 6, 2},   {3, 1, true, 13, 9, 3},   {4, 0, false, 13, 13, 3},
                 {5, 0, false, 13, 5, 0},  {2, 0, true, 3, 1, 1}};
    for (const auto& each : cases) {
        InPlay.worldInPlay = each.world;
        InPlay.level.style = each.style;
        InPlay.hard = each.hard;
        InPlay.level.bossLevel = each.boss;
        EXPECT_EQ(MonsterList::TierOf(InPlay, each.level), each.tier) << each.world << " " << each.level;
    }
}

// Monsters of a run are raised to the level of the hero, so they are all nearly as strong as the boss.
TEST_F(Monsters, RaisedMonstersKeepTheirColour) {
    const auto colours = [] {
        std::string text;
        for (const Monster& monster : InPlay.monsters) text += ToText(monster.tier);
        return text;
    };
    for (const int mode : {Modes::Quest, Modes::Campaign}) {
        SCOPED_TRACE(mode);
        InPlay.mode = mode;
        InPlay.worldInPlay = 4;
        InPlay.hero.level = 70;
        Open({"abcd.@"}, {{'a', "blob 2"}, {'b', "blob 8"}, {'c', "blob 11"}, {'d', "blob 13"}});
        if (mode == Modes::Quest)
            RollQuestLevel(InPlay, false);
        else
            CampaignRun::RaiseMonsters(InPlay);
        MonsterList::Begin(InPlay);
        EXPECT_EQ(colours(), "0123");
        const SavedMonsters saved = MonsterList::Saved(InPlay);
        for (Monster& monster : InPlay.monsters)
            monster.drawn = ReadPiece(TextOf(monster.drawn, 8)); // as it is read from a file
        MonsterList::Begin(InPlay);
        MonsterList::Restore(InPlay, saved);
        EXPECT_EQ(colours(), "0123");
    }
}

TEST_F(Monsters, PersonsOfACampaignAreNotRaised) {
    InPlay.mode = Modes::Campaign;
    InPlay.hero.level = 15;
    Open({"pm.@"}, {{'p', "person 5 2"}, {'m', "blob 5"}});
    CampaignRun::RaiseMonsters(InPlay);
    EXPECT_EQ(PieceAt({1, 1}).level, 5);
    EXPECT_GT(PieceAt({2, 1}).level, 15);
}

TEST_F(Monsters, TheirLevelsInARunFollowTheHeros) {
    const struct {
        int drawn, inQuest, inCampaign; // levels above the hero's
    } cases[] = {{1, 0, 0}, {3, 0, 1}, {4, 1, 1}, {9, 2, 4}, {13, 3, 6}, {14, 4 + 1, 6 + 1}};
    for (const int mode : {Modes::Quest, Modes::Campaign}) {
        for (const auto& each : cases) {
            SCOPED_TRACE(testing::Message() << mode << " " << each.drawn);
            GameState = {};
            InPlay.mode = mode;
            InPlay.hero.level = 15;
            Open({"mb.@"}, {{'m', Piece::OfMonster(MonsterKinds::Blob, each.drawn)}, {'b', "blob 14"}});
            if (mode == Modes::Quest)
                RollQuestLevel(InPlay, true);
            else
                CampaignRun::RaiseMonsters(InPlay);
            EXPECT_EQ(PieceAt({1, 1}).level, 15 + (mode == Modes::Quest ? each.inQuest : each.inCampaign));
        }
    }
}

TEST_F(Monsters, TheLowestLevelsAreWeakerAtTheStart) {
    const struct {
        int mode, place, level, steps;
    } cases[] = {{Modes::Journey, 0, 2, -1}, {Modes::Journey, 0, 3, 0}, {Modes::Quest, 0, 1, -1},
                 {Modes::Quest, 0, 2, 0},    {Modes::Quest, 1, 1, 0},   {Modes::Puzzle, 0, 1, 0}};
    for (const auto& each : cases) {
        InPlay.mode = each.mode;
        InPlay.run.place = each.place;
        Open({"mb.@"}, {{'m', Piece::OfMonster(MonsterKinds::Blob, each.level)}, {'b', "leech 9"}});
        EXPECT_EQ(MeasureFoe(InPlay, {1, 1})->attackBonus, each.steps) << each.mode << " " << each.level;
    }
}

TEST_F(Monsters, EachGradeAddsMoreStrengthOnTheHardCourse) {
    InPlay.mode = Modes::Journey;
    for (const auto& [hard, percent] : {std::pair{false, 130}, {true, 140}}) {
        InPlay.hard = hard;
        const int health = StrengthOfMonster(InPlay, MonsterKinds::Blob, 15, 1).health;
        EXPECT_EQ(StrengthOfMonster(InPlay, MonsterKinds::Blob, 15, 3).health, (health * percent + 99) / 100);
    }
}

TEST_F(Monsters, OnTheHardCourseTheBosssKindIsStronger) {
    for (const bool hard : {false, true}) {
        InPlay.mode = Modes::Journey;
        InPlay.hard = hard;
        Open({"mnb.@"}, {{'m', "blob 5"}, {'n', "leech 5"}, {'b', "leech 9"}});
        InPlay.level.bossKind = MonsterKinds::Leech;
        EXPECT_EQ(MeasureFoe(InPlay, {1, 1})->attackBonus, 0);
        EXPECT_EQ(MeasureFoe(InPlay, {2, 1})->attackBonus, hard ? 1 : 0);
        EXPECT_EQ(MeasureFoe(InPlay, {3, 1})->attackBonus, 2);
    }
}

// Swords and shields last for the whole run. The first board has no curses.
TEST_F(Monsters, AQuestHasOneSwordAndOneShieldPerBoard) {
    using namespace ItemKinds;
    for (const int place : {0, 1}) {
        GameState = {};
        InPlay.mode = Modes::Quest;
        InPlay.run.place = place;
        Open({"ssaacg.@"},
             {{'s', "attack-bonus"}, {'a', "defence-bonus"}, {'c', "curse-trap"}, {'g', "message-sign 1"}});
        RollQuestLevel(InPlay, false);
        List<int> kinds;
        for (int column = 1; column <= 5; ++column) kinds.Add(PieceAt({column, 1}).kind);
        EXPECT_EQ(kinds,
                  (List<int>{Strength, HealPotion, Armour, EnergyPotion, place == 0 ? Spikes : Curse}));
        EXPECT_TRUE(PieceAt({6, 1}).IsFree()) << "and no signs";
    }
}

// The boss ends the board, so the player should not have to search all walls for him.
TEST_F(Monsters, TheBossOfAQuestIsNeverDisguisedAsAWall) {
    InPlay.mode = Modes::Quest;
    InPlay.worldInPlay = 4;
    for (int board = 0; board < 300; ++board) {
        Open({"b.@"}, {{'b', "blob 13"}});
        RollQuestLevel(InPlay, false);
        MonsterList::Begin(InPlay);
        ASSERT_TRUE(First().isBoss);
        ASSERT_NE(First().kind, MonsterKinds::WallFace);
    }
}

} // namespace
