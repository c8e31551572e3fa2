// The boards of the game's own campaigns. One hero plays them in order and keeps what he learns.
#include "data/levels/campaign_text.h"
#include "data/levels/level_text.h"
#include "data/state/courses.h"
#include "data/state/game_state.h"
#include "data/tables/rule_set.h"
#include "engine/base/files.h"
#include "levels/campaigns.h"
#include "levels/level_walk.h"
#include "project_folder.h"
#include "save/game_data.h"

namespace {

TEST(Campaigns, MatchTheirDrawingsAndEverythingCanBeReached) {
    const std::string levels = PROJECT_FOLDER "/tools/levels/";
    for (const std::string name : OwnCampaigns) {
        GameState = {};
        const std::string text = Files::Read(PROJECT_FOLDER "/assets/campaigns/" + name + ".txt");
        EXPECT_TRUE(CampaignOf(Files::Read(levels + "campaigns/" + name + ".txt"), levels) == text)
            << "run ninja -C build/play levels && build/play/levels campaign " << name;
        bool breaksWalls = false;
        for (const std::string& level : ReadCampaignText(text).levels) {
            GameState = {};
            InPlay.mode = CampaignRules.mode;
            OpenLevel(InPlay, level);
            SCOPED_TRACE(InPlay.level.title);
            CoverBoard(InPlay);
            breaksWalls = breaksWalls || Walk(false).FindsBook();
            ExpectNothingLockedAway(breaksWalls, true);
        }
    }
}

} // namespace
