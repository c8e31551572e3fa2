#include "board/open_board.h"
#include "data/levels/campaign_text.h"
#include "data/state/kinds.h"
#include "data/tables/new_game.h"
#include "engine/base/files.h"
#include "run_hands.h"
#include "save/progress_store.h"

namespace {

class CampaignPlayed : public testing::Test {
protected:
    CampaignPlayed() {
        NewStart();
        const auto level = [](const char* number) {
            return Files::Read(std::string(PROJECT_FOLDER "/assets/levels/journey/level-") + number + ".txt");
        };
        CampaignTextRecord two;
        two.title = "Two Meadows";
        for (const char* number : {"1", "2"}) {
            two.levels.Add(level(number));
            two.stories.Add("");
        }
        BeginCampaign(two);
        OpenBoard(CampaignRules, BoardStart::NewRun);
        play.Frames(90);
    }
    static void NewStart() {
        GameState = {};
        BeginNewGame();
        GameState.FirstVisitFlags = List<bool>(4);
        GameState.PlayModeText = PlayModes::Course;
    }
    void RestartProgram() {
        play.Open("MainMenu");
        NewStart();
        ASSERT_TRUE(ProgressStore::LoadProgress());
    }
    Play play{"MainMenu"};
};

TEST_F(CampaignPlayed, GoesOnAfterANewStartAndEnds) {
    EXPECT_EQ(GameState.LevelTitle, "The Village Green");
    const float health = GameState.HealthMax;
    GameState.Coins = 70;
    WinAndLeave(play);
    RestartProgram();
    ASSERT_TRUE(GameState.Boards[Modes::Campaign].SaveExists);
    OpenBoard(CampaignRules, BoardStart::AsLeft);
    play.Frames(90);
    EXPECT_EQ(GameState.CampaignLevelNumber, 2);
    EXPECT_EQ(GameState.Coins, 70);
    EXPECT_EQ(GameState.Health, GameState.HealthMax);
    EXPECT_GE(GameState.HealthMax, health);
    WinAndLeave(play);
    RestartProgram();
    EXPECT_FALSE(GameState.Boards[Modes::Campaign].SaveExists);
}

TEST_F(CampaignPlayed, WhoFallsBeginsTheBoardAsHeCameToIt) {
    WinAndLeave(play);
    play.Do("key Return\nwait 90");
    ASSERT_EQ(GameState.CampaignLevelNumber, 2);
    const int level = GameState.HeroLevel;
    GameState.Coins = 5;
    GameState.Health = 0;
    GameState.EndCause = EndCauses::Spikes;
    Board::Instance->ShowHealth();
    play.Frames(400);
    play.Do("key Return\nwait 90"); // tries again
    EXPECT_EQ(GameState.CampaignLevelNumber, 2);
    EXPECT_EQ(GameState.HeroLevel, level);
    EXPECT_EQ(GameState.Health, GameState.HealthMax);
    EXPECT_EQ(GameState.Coins, 0);
    EXPECT_TRUE(GameState.Boards[Modes::Campaign].SaveExists);
}

} // namespace
