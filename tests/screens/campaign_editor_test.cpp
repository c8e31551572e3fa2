#include "data/levels/campaign_text.h"
#include "data/state/game_state.h"
#include "engine/base/files.h"
#include "engine/objects/scene.h"
#include "play.h"
#include "save/saved_texts.h"

#include <gtest/gtest.h>

// By taps alone; whatever is typed reads the same when it is opened again.
TEST(CampaignEditor, MakesOneThatIsInTheListAndCanBeTriedOut) {
    Play play("MainMenu");
    for (const std::string number : {"1", "2"})
        SavedTexts::Save(SavedFolder::OtherBoards, "Hill " + number,
                         Files::Read(PROJECT_FOLDER "/assets/levels/journey/level-" + number + ".txt"));
    play.Open("CampaignEditor");
    play.Do("wait 20\ntap 150 105\ntype Two | Hills\ntap 600 180\ntype Once, {two} ~ hills^ [>\\`|.]");
    const std::string add = "tap 80 493\nwait 5\ntap 480 ", done = "\nwait 5\ntap 630 516\nwait 10\n";
    play.Do(add + "201" + done + add + "233" + done);
    play.Do("tap 400 493\nwait 5\ntap 600 400\ntype That was 1} all?\nwait 5");
    play.Do("tap 545 597\nwait 10");

    ASSERT_EQ(SavedTexts::Names(SavedFolder::Campaigns), (List<std::string>{"Two | Hills"}));
    const CampaignTextRecord saved =
        ReadCampaignText(SavedTexts::Load(SavedFolder::Campaigns, "Two | Hills"));
    EXPECT_EQ(saved.title, "Two | Hills");
    EXPECT_EQ(saved.intro, "Once, {two} ~ hills^ `|.]");
    EXPECT_EQ(saved.levels.Count(), 2);
    EXPECT_EQ(saved.stories[1], "1>0>npc6[herob[That was 1} all?]");

    // From the second board, and back.
    play.Do("tap 840 597\nwait 90");
    ASSERT_EQ(CurrentScene(), "CampaignBoard");
    EXPECT_EQ(GameState.CampaignLevelNumber, 2);
    EXPECT_EQ(GameState.HeroLevel, 1);
    SavedTexts::Delete(SavedFolder::Campaigns, "Two | Hills");
    play.Do("key Escape\nwait 30\nkey Escape\nwait 30\ntap 461 391\nwait 60");
    ASSERT_EQ(CurrentScene(), "CampaignEditor");
    play.Do("tap 545 597\nwait 10\ntap 120 597\nwait 60");
    ASSERT_EQ(CurrentScene(), "CampaignBrowser");
    EXPECT_EQ(SavedTexts::Load(SavedFolder::Campaigns, "Two | Hills"), CampaignTextOf(saved));

    play.Do("tap 240 290\nwait 20\ntap 754 524\nwait 60\nkey Return\nwait 90");
    EXPECT_EQ(GameState.CampaignTitle, "Two | Hills");
    EXPECT_EQ(CurrentScene(), "CampaignBoard");
}
