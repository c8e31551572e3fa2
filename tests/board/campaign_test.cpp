#include "board/campaign_play.h"
#include "board/dice_hands.h"
#include "data/state/courses.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "data/tables/new_game.h"
#include "engine/base/files.h"
#include "engine/objects/scene.h"
#include "levels/auto_player.h"
#include "project_folder.h"
#include "rules/hero/hero_strength.h"
#include "rules/monsters/monster_list.h"
#include "rules/run/campaign_run.h"
#include "rules/run/run_record.h"
#include "run_hands.h"
#include "save/game_data.h"
#include "save/progress_store.h"
#include "save/save_folder.h"
#include "screens/taps.h"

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
        two.outro = "All went home.]It rained.";
        for (const char* number : {"1", "2"}) {
            two.levels.Add(level(number));
            two.stories.Add("1>0.5>hero[npc6[Was that all?]");
        }
        CampaignPlay::Begin(two);
        play.Frames(90);
    }
    static void NewStart() {
        GameState = {};
        BeginNewGame();
        Progress.firstVisits = List<bool>(4);
        ToOpen.origin = PlayModes::Course;
    }
    void RestartProgram() {
        play.Open("MainMenu");
        NewStart();
        ASSERT_TRUE(ProgressStore::LoadProgress());
    }
    Play play{"MainMenu"};
};

TEST_F(CampaignPlayed, AStepKeyAtTheExitLeavesAtOnce) {
    Settings.throwsDice = false;
    const GridPoint beside = InPlay.hero.cell + GridPoint{1, 0};
    InPlay.monsters.clear();
    MonsterList::Add(InPlay, beside, Piece::OfMonster(MonsterKinds::Blob, 1)).health = 1;
    Board::Instance->objects.PlaceMonster(beside);
    play.Do("key Right\nwait 200");
    ASSERT_EQ(InPlay.cells.things[beside].kind, ItemKinds::Exit);
    play.Do("key Right\nwait 60");
    EXPECT_TRUE(InPlay.boardWon);
    EXPECT_TRUE(Reads("Onward!"));
}

TEST_F(CampaignPlayed, GoesOnAfterARestartAndEnds) {
    EXPECT_EQ(InPlay.level.title, "The Village Green");
    InPlay.hero.ownHealth += 50;
    ChangeAttack(InPlay, 5);
    const float health = InPlay.hero.healthMax;
    const int attack = InPlay.hero.attack;
    InPlay.hero.coins = 70;
    WinAndLeave(play);
    EXPECT_EQ(CurrentScene(), "CampaignStory");

    // The story is told again. Then the same hero goes on, fully healed.
    RestartProgram();
    play.Open("CampaignBrowser");
    play.Do("wait 30\nkey Return\nwait 60");
    EXPECT_EQ(CurrentScene(), "CampaignStory");
    play.Do("key Return\nwait 90");
    ASSERT_EQ(CurrentScene(), "CampaignBoard");
    EXPECT_EQ(InPlay.campaign.place, 2);
    EXPECT_EQ(InPlay.hero.coins, 70);
    EXPECT_EQ(InPlay.hero.health, InPlay.hero.healthMax);
    EXPECT_GE(InPlay.hero.healthMax, health);
    EXPECT_GE(InPlay.hero.attack, attack);

    // The window closes while the ending is told. It is told again from its beginning.
    WinAndLeave(play);
    play.Do("key Return\nwait 60");
    RestartProgram();
    play.Open("CampaignBrowser");
    play.Do("wait 30\nkey Return\nwait 60");
    // Three pages: the story, the ending, the reward.
    for (int page = 0; page < 3; ++page) {
        EXPECT_EQ(CurrentScene(), "CampaignStory");
        play.Do("key Return\nwait 60");
    }
    EXPECT_EQ(CurrentScene(), "CampaignBrowser");
    RestartProgram();
    EXPECT_FALSE(KeptGames::HasAny({Modes::Campaign}));
}

TEST_F(CampaignPlayed, AllBoardsOfTheGamesOwnCampaignsOpenInOrder) {
    for (const std::string name : OwnCampaigns) {
        const CampaignTextRecord campaign =
            ReadCampaignText(Files::Read(PROJECT_FOLDER "/assets/campaigns/" + name + ".txt"));
        CampaignPlay::Begin(campaign, Progress.lastOpenCampaign + 1);
        play.Frames(60);
        for (int board = 1; board <= campaign.levels.Count(); ++board) {
            for (int page = 0; page < 9 && CurrentScene() != "CampaignBoard"; ++page)
                play.Do("key Return\nwait 60");
            EXPECT_EQ(InPlay.campaign.place, board);
            play.Frames(60);
            WinAndLeave(play);
        }
    }
    EXPECT_EQ(Progress.lastOpenCampaign, std::ssize(OwnCampaigns));
    InPlay.campaign.number = 1; // played again
    CampaignRun::OpenNextCampaign(InPlay, Progress);
    EXPECT_EQ(Progress.lastOpenCampaign, std::ssize(OwnCampaigns));
}

TEST_F(CampaignPlayed, TheNextOneIsOpenEvenIfTheGameEndsAtTheExit) {
    InPlay.campaign.number = 1;
    InPlay.campaign.place = InPlay.campaign.levelCount;
    play.ExpectFailures();
    {
        const FullDisk roomForTheProgress(10'000); // the board is larger
        WinAndLeave(play);
    }
    NewStart();
    ASSERT_TRUE(ProgressStore::LoadProgress());
    EXPECT_EQ(Progress.lastOpenCampaign, 1);
}

TEST_F(CampaignPlayed, ADefeatRestartsTheBoardWithTheHeroWhoEnteredIt) {
    WinAndLeave(play);
    play.Do("key Return\nwait 90");
    ASSERT_EQ(InPlay.campaign.place, 2);
    const int level = InPlay.hero.level;
    InPlay.hero.coins = 5;
    InPlay.hero.health = 0;
    InPlay.run.endCause = EndCauses::Spikes;
    Board::Instance->Refresh();
    play.Frames(400);
    play.Do("key Return\nwait 90"); // tries again
    EXPECT_EQ(InPlay.campaign.place, 2);
    EXPECT_EQ(InPlay.hero.level, level);
    EXPECT_EQ(InPlay.hero.health, InPlay.hero.healthMax);
    EXPECT_EQ(InPlay.hero.coins, 0);
    EXPECT_TRUE(KeptGames::HasAny({Modes::Campaign}));
}

TEST_F(CampaignPlayed, ARunThatEndsAfterADefeatTellsWhatKilledTheHero) {
    InPlay.hero.health = 1;
    TakeHealth(InPlay, 5, EndCauses::Wall);
    Board::Instance->Refresh();
    play.Frames(400);
    const std::string advice = play.Object("Advice")->GetComponent<KitTextLabel>()->text;
    Tap(play, "EndRunButton");
    Tap(play, "GiveUpYes", 60);
    EXPECT_EQ(RunRecord::Parse(Progress.recordsNormal.back())->endCause, EndCauses::Wall);
    EXPECT_EQ(play.Object("RunAdvice")->GetComponent<KitTextLabel>()->text, advice);
}

TEST_F(CampaignPlayed, GivingUpShowsTheRunAndKeepsItInTheRecords) {
    Progress.heroNames[0][InPlay.hero.heroClass] = "Mila";
    const int runs = Progress.recordsNormal.Count();
    Tap(play, "OptionsButton");
    Tap(play, "LeaveButton");
    Tap(play, "GiveUpYes", 60);
    EXPECT_EQ(play.Object("RunName")->GetComponent<KitTextLabel>()->text, "Mila");
    EXPECT_FALSE(KeptGames::HasAny({Modes::Campaign}));
    EXPECT_EQ(Progress.recordsNormal.Count(), runs + 1);
    Tap(play, "EndCampaignsButton", 60);
    EXPECT_EQ(CurrentScene(), "CampaignBrowser");
}

// The first board of each campaign, from the first step to the exit.
TEST_F(CampaignPlayed, TheBundledCampaignsCanBePlayedByMouseAndFinger) {
    Settings.viewFollowsHero = true;
    for (const Device device : {Device::Mouse, Device::Finger}) {
        const std::string name = OwnCampaigns[device == Device::Mouse ? 0 : 1];
        CampaignPlay::Begin(
            ReadCampaignText(Files::Read(PROJECT_FOLDER "/assets/campaigns/" + name + ".txt")));
        play.Do("wait 60\nkey Return\nwait 90");
        ASSERT_EQ(CurrentScene(), "CampaignBoard");
        for (std::uint64_t attempt = 1; attempt <= 5 && !Board::Instance->IsWon(); ++attempt) {
            DiceHands hands(play, device);
            if (!AutoPlayer(hands, PlayStyle(), attempt).Play()) play.Do("wait 400\nkey Return\nwait 90");
        }
        play.Frames(240);
        EXPECT_EQ(CurrentScene(), "CampaignStory") << name;
        EXPECT_EQ(InPlay.campaign.place, 1);
    }
}

} // namespace
