#include "data/state/player_progress.h"
#include "data/tables/board_tables.h"
#include "data/tables/item_catalogue.h"
#include "engine/base/files.h"
#include "hud/bag/item_words.h"
#include "project_folder.h"

#include <gtest/gtest.h>

#include <regex>
#include <set>

namespace {

int TotalPercent(int row) {
    int total = 0;
    for (const DieFace& face : BoardTables::DieFacesA[row]) total += face.blow;
    return total;
}

List<int> NumbersOf(const Array<DieFace, 6>& sides) {
    List<int> numbers;
    for (const DieFace& face : sides) numbers.Add(face.number);
    return numbers;
}

// The number of a face chooses its picture, and the cards of actions refer to it.
TEST(Dice, EachFaceHasItsOwnNumber) {
    const auto check = [](const auto& dice, int die) {
        for (const auto& sides : dice) {
            for (const DieFace& face : sides) {
                EXPECT_GT(face.number, 0) << face.name;
                for (const DieFace& other : BoardTables::AllFaces(die)) {
                    EXPECT_EQ(other.number == face.number, std::string(other.name) == face.name)
                        << face.name << " and " << other.name;
                }
            }
        }
    };
    check(BoardTables::DieFacesA, 1);
    check(BoardTables::DieFacesB, 2);
    for (int action = 1; action <= Actions::Count; ++action) EXPECT_STRNE(NameOfAction(action), "") << action;
}

// A new face must also be put on a die.
TEST(Dice, EachFaceOfTheCatalogueIsOnADie) {
    const std::string catalogue = Files::Read(PROJECT_FOLDER "/src/data/tables/face_catalogue.h");
    std::set<std::string> onDice;
    for (const int die : {1, 2}) {
        for (const DieFace& face : BoardTables::AllFaces(die)) onDice.insert(face.name);
    }
    const std::regex row("constexpr DieFace .*\\.name = \"([^\"]+)\"");
    int rows = 0;
    for (std::sregex_iterator each(catalogue.begin(), catalogue.end(), row), end; each != end; ++each, ++rows)
        EXPECT_TRUE(onDice.contains((*each)[1])) << (*each)[1] << " is on no die: see board_tables.cpp";
    EXPECT_GE(rows, 50);
}

TEST(Dice, FacesOfMonstersHaveAnEffectForThem) {
    for (const DiceSet& set : BoardTables::MonsterDice) {
        for (const DieFace& face : BoardTables::DieFacesB[set.faceRowB])
            EXPECT_TRUE(face.answer != 0 || face.attackSteps != 0 || face.defenceSteps != 0 || face.heals)
                << face.name;
    }
}

TEST(Dice, LaterGroupsAreStronger) {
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
    EXPECT_LT(best, 6 * 40) << "dice never count more than the hero's own strength";
}

TEST(Dice, EachHeroClassHasItsOwnSets) {
    std::set<std::string> firstTextures, secondTextures;
    for (int id = 0; id < 71; ++id) {
        const DiceSet& set = BoardTables::HeroDice[id];
        EXPECT_EQ(set.faceRowB, id);
        firstTextures.insert(set.TextureA());
        secondTextures.insert(set.TextureB());
        for (int other = 0; other < id; ++other) {
            EXPECT_NE(NumbersOf(BoardTables::DieFacesB[id]), NumbersOf(BoardTables::DieFacesB[other]))
                << id << " and " << other;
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

TEST(Dice, AreUnlockedByWinningLevels) {
    const auto unlocked = [] {
        int count = 0;
        for (const DiceSet& set : BoardTables::HeroDice) count += set.IsUnlocked();
        return count;
    };
    EXPECT_EQ(unlocked(), 0);
    Progress.levelsReached[Courses::Journey] = 1;
    EXPECT_EQ(unlocked(), 0);
    Progress.levelsReached[Courses::Journey] = 2;
    EXPECT_EQ(unlocked(), 3);
    Progress.levelsReached = {32, 126, 126, 126, 126};
    EXPECT_EQ(unlocked(), 57); // the others are won in quests
}

// Items that monsters leave and that are always sold.
TEST(ItemCatalogue, HasItemsForEachHeroClass) {
    for (int hero = 0; hero < 5; ++hero) {
        for (const char grade : {'a', 'b', 'c'}) EXPECT_FALSE(ItemCatalogue::Offers(grade, hero).empty());
        for (int kind = HeldKinds::Weapon; kind <= HeldKinds::Charm; ++kind)
            EXPECT_NO_THROW(ItemCatalogue::OfClass(kind, hero));
    }
}

} // namespace
