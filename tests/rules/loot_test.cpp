#include "data/state/game_state.h"
#include "data/tables/new_game.h"
#include "data/tables/rule_set.h"
#include "rules/bag/loot.h"

#include <gtest/gtest.h>

namespace {

int FindsOfHundred(const RuleSet& rules, bool promoted) {
    InPlay.mode = rules.mode;
    int finds = 0;
    for (int monster = 0; monster < 100; ++monster) finds += RollLoot(InPlay, promoted).has_value();
    return finds;
}

TEST(Loot, StrongerMonstersLeaveMoreAndInCampaignsAlways) {
    GameState = {};
    BeginNewGame();
    EXPECT_LT(FindsOfHundred(JourneyRules, false), 40);
    const int half = FindsOfHundred(JourneyRules, true);
    EXPECT_GT(half, 25);
    EXPECT_LT(half, 75);
    EXPECT_EQ(FindsOfHundred(CampaignRules, true), 100);
}

} // namespace
