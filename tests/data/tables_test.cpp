#include "data/state/game_state.h"
#include "data/tables/board_tables.h"
#include "data/tables/item_catalogue.h"

#include <gtest/gtest.h>

#include <numeric>
#include <set>

namespace {

// Percent that each face of a first die adds to a blow, by code.
constexpr int blowPercent[11] = {0, -80, -20, -10, 0, 10, 20, 50, 100, -40, 20};

int TotalPercent(int row) {
    int total = 0;
    for (int code : BoardTables::DieFacesA[row]) total += blowPercent[code];
    return total;
}

TEST(Dice, FacesStayWithinWhatTheyCanMean) {
    for (const auto& row : BoardTables::DieFacesA) {
        for (int code : row) EXPECT_TRUE(code >= 1 && code <= 10) << code;
    }
    for (int row = 0; row < 97; ++row) {
        for (int code : BoardTables::DieFacesB[row]) {
            if (row < 71)
                EXPECT_TRUE(code >= 1 && code <= 40) << row << ": " << code;
            else
                EXPECT_TRUE((code >= 1 && code <= 4) || code == 8 || code == 10) << row << ": " << code;
        }
    }
}

TEST(Dice, LaterGroupsAreBetter) {
    int best = -20;
    for (int group = 0; group < 4; ++group) {
        int total = 0, count = 0;
        for (const DiceSet& set : BoardTables::HeroDice) {
            if (set.heroClass != -1 || set.group != group) continue;
            total += TotalPercent(set.faceRowA);
            ++count;
        }
        EXPECT_EQ(count, group < 3 ? 7 : 5);
        EXPECT_GT(total / count, best + 20) << "group " << group;
        best = total / count;
    }
    EXPECT_LT(best, 6 * 40) << "dice never outweigh the hero's own strength";
}

TEST(Dice, EachClassHasNineSetsOfItsOwn) {
    std::set<std::string> firstTextures, secondTextures;
    for (int id = 0; id < 71; ++id) {
        const DiceSet& set = BoardTables::HeroDice[id];
        EXPECT_EQ(set.faceRowB, id);
        firstTextures.insert(set.TextureA());
        secondTextures.insert(set.TextureB());
        for (int other = 0; other < id; ++other) {
            EXPECT_NE(BoardTables::DieFacesB[id], BoardTables::DieFacesB[other]) << id << " and " << other;
        }
    }
    EXPECT_EQ(firstTextures.size(), 26u);
    EXPECT_EQ(secondTextures.size(), 71u);
    const DiceSet& last = BoardTables::HeroDice[70];
    EXPECT_EQ(last.heroClass, 4);
    EXPECT_EQ(last.faceRowA, 23);
    EXPECT_EQ(last.group, 3);
    EXPECT_EQ(last.TextureA(), "set-23-first");
    EXPECT_EQ(BoardTables::MonsterDice[25].faceRowB, 96);
    EXPECT_EQ(BoardTables::MonsterDice[25].TextureB(), "other-25-second");
}

TEST(Dice, AreWonBeyondTheirLevel) {
    GameState = {};
    const auto unlocked = [] {
        int count = 0;
        for (const DiceSet& set : BoardTables::HeroDice) count += set.IsUnlocked();
        return count;
    };
    EXPECT_EQ(unlocked(), 0);
    Progress.levelsReached[1] = 1;
    EXPECT_EQ(unlocked(), 0);
    Progress.levelsReached[1] = 2;
    EXPECT_EQ(unlocked(), 3);
    Progress.levelsReached = {32, 126, 126, 126, 126};
    EXPECT_EQ(unlocked(), 57); // the others are for heroes of the quest
}

// What a monster leaves for a hero, and what is always sold to him.
TEST(ItemCatalogue, HasSomethingForEveryClass) {
    EXPECT_EQ(ItemCatalogue::Offers('a', 4), (List<int>{4, 18, 35, 37, 38, 39, 41}));
    for (int hero = 0; hero < 5; ++hero) {
        for (const char grade : {'a', 'b', 'c'}) EXPECT_FALSE(ItemCatalogue::Offers(grade, hero).empty());
        for (int kind = HeldKinds::Weapon; kind <= HeldKinds::Charm; ++kind)
            EXPECT_NO_THROW(ItemCatalogue::OfClass(kind, hero));
    }
}

} // namespace
