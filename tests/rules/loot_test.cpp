#include "data/state/courses.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "data/tables/item_catalogue.h"
#include "data/tables/new_game.h"
#include "data/tables/rule_set.h"
#include "rules/bag/loot.h"

#include <gtest/gtest.h>

#include <set>

namespace {

int FindsOfHundred(const RuleSet& rules, bool promoted) {
    InPlay.mode = rules.mode;
    int finds = 0;
    for (int monster = 0; monster < 100; ++monster) finds += RollLoot(InPlay, promoted).has_value();
    return finds;
}

TEST(Loot, StrongerMonstersLeaveMoreAndInCampaignsAlways) {
    BeginNewGame();
    EXPECT_LT(FindsOfHundred(JourneyRules, false), 40);
    const int half = FindsOfHundred(JourneyRules, true);
    EXPECT_GT(half, 25);
    EXPECT_LT(half, 75);
    EXPECT_EQ(FindsOfHundred(CampaignRules, true), 100);
}

// All scrolls can be found from the first board on.
TEST(Loot, BetterGearComesWithTheWorldsReachedOnTheCourse) {
    const struct {
        bool hard;
        int journey, hardJourney;
        std::string grades;
    } cases[] = {{false, 1, 1, "a"},   {false, 32, 1, "ab"},  {false, 63, 1, "abc"},
                 {true, 125, 31, "a"}, {true, 125, 62, "ab"}, {true, 125, 63, "abc"}};
    for (const auto& each : cases) {
        SCOPED_TRACE(testing::Message() << each.hard << " " << each.journey << " " << each.hardJourney);
        GameState = {};
        BeginNewGame();
        InPlay.mode = Modes::Campaign;
        InPlay.hard = each.hard;
        Progress.levelsReached[Courses::Journey] = each.journey;
        Progress.levelsReached[Courses::HardJourney] = each.hardJourney;
        std::set<char> grades;
        std::set<int> scrolls, flasks;
        Progress.lastOpenCampaign = each.hard; // each brings a flask
        for (int monster = 0; monster < 2000; ++monster) {
            const Loot loot = *RollLoot(InPlay, true);
            if (loot.kind == ItemKinds::Flask) flasks.insert(loot.number);
            if (loot.kind == ItemKinds::Scroll) scrolls.insert(loot.number);
            if (loot.kind == ItemKinds::Wearable) grades.insert(ItemCatalogue::Items[loot.number].Grade());
        }
        EXPECT_EQ(std::string(grades.begin(), grades.end()), each.grades);
        EXPECT_EQ(scrolls.size(), 30u);
        EXPECT_EQ(flasks.size(), each.hard ? 7u : 6u);
    }
}

} // namespace
