#include "board/level_launcher.h"
#include "board/open_board.h"
#include "data/levels/campaign_text.h"
#include "data/state/board_to_open.h"
#include "data/state/courses.h"
#include "data/state/in_play.h"
#include "data/state/player_progress.h"
#include "data/tables/unlock_rules.h"
#include "online_play.h"
#include "save/game_data.h"
#include "save/kept.h"
#include "screens/online/player_account.h"

namespace {

class RestrictedAccount : public OnlinePlay {
protected:
    static void SignInKid(bool restricted) {
        ASSERT_EQ(PlayerAccount::TakeAccount("kid", {"Kid", restricted}), "");
    }
    static void Keep(int kind, bool hard, int level, int world) {
        InPlay.hard = hard;
        InPlay.courseLevel = level;
        InPlay.worldInPlay = world;
        ASSERT_TRUE(KeepBoard(kind, GameEvent::Saves));
    }
    static void KeepCampaign() {
        BeginCampaign(InPlay, ReadCampaignText(GameData::BundledCampaign(OwnCampaigns[0])));
        InPlay.campaign.place = 1;
        Keep(Modes::Campaign, false, 1, 1);
    }
    void OpenMenu() {
        play->Open("MainMenu");
        play->Frames(30);
    }
    static bool Sees(const std::string& button) { return ButtonsInSight().Contains(button); }
};

TEST_F(RestrictedAccount, LeavesAGuestTheBoardsThatItMayNotPlay) {
    const struct {
        int kind;
        bool hard;
        int level, world;
        bool goesOn;
    } cases[] = {
        {Modes::Puzzle, false, 25, 4, true},   {Modes::Journey, false, 20, 1, true},
        {Modes::Journey, false, 21, 1, false}, {Modes::Journey, true, 3, 1, false},
        {Modes::Quest, false, 1, 1, true},     {Modes::Quest, false, 1, 2, false},
        {Modes::Quest, true, 1, 1, false},     {Modes::Campaign, false, 1, 1, false},
    };
    for (const auto& [kind, hard, level, world, goesOn] : cases) {
        SCOPED_TRACE(::testing::Message() << kind << " " << hard << " " << level << " " << world);
        Begin("home-" + ToText(static_cast<int>(&goesOn - &cases[0].goesOn)));
        if (kind == Modes::Quest) InPlay.run.levels = {1, 2};
        if (kind == Modes::Campaign)
            KeepCampaign();
        else
            Keep(kind, hard, level, world);
        SignInKid(true);
        EXPECT_EQ(KeptGames::HasAny({kind}), goesOn);
        ASSERT_EQ(PlayerAccount::SignOut(), "");
        EXPECT_TRUE(KeptGames::HasAny({kind}));
    }
}

TEST_F(RestrictedAccount, KeepsItsOlderBoardsInOtherFiles) {
    Begin("home");
    SignInKid(false);
    Keep(Modes::Journey, true, 3, 1);
    SignInKid(true);
    OpenMenu();
    EXPECT_FALSE(KeptGames::HasAny({Modes::Journey}));
    const std::string copies = "kid.journey*.damaged";
    EXPECT_EQ(Files::ListFiles(play->DataFolder(), copies).Count(), 2); // as he left it, and his own save
    for (const std::string& copy : Files::ListFiles(play->DataFolder(), copies))
        Files::Delete(play->DataFolder() + "/" + copy);
}

// Also with heroes and boards that it had before it was restricted.
TEST_F(RestrictedAccount, IsOfferedOnlyWhatItMayHave) {
    Begin("home");
    Progress.levelsReached = {32, 126, 126, 1, 1};
    Progress.lastOpenCampaign = 1;
    Progress.loadout[0][0] = 0; // otherwise the journey begins with choosing dice
    const std::string campaign = GameData::BundledCampaign(OwnCampaigns[0]);
    Progress.savedLevels[2] = {{"", "Kept", campaign, 1, 1, ""}};
    OpenWhatIsReached();
    Progress.chosen.heroClass = 2;
    Progress.chosen.hard = true;
    SignInKid(true);
    OpenMenu();
    Tap("Hero1");
    EXPECT_EQ(Progress.chosen.heroClass, 0);
    EXPECT_FALSE(Progress.chosen.hard);
    Tap("OnlineButton", 60);
    EXPECT_TRUE(Sees("ListTab2"));
    EXPECT_FALSE(Sees("ListTab3")) << "campaigns that were kept";
    play->Open("Loadout");
    EXPECT_TRUE(Sees("Hero0"));
    EXPECT_FALSE(Sees("Hero1"));
    play->Open("RecordList");
    EXPECT_FALSE(Sees("HardTab"));
    OpenMenu();
    Tap("JourneyButton", 90);
    EXPECT_EQ(CurrentScene(), "JourneyMap1") << "the ending of the whole journey is not told";
    EXPECT_FALSE(Sees("EndingButton"));

    PlayAsChosen(JourneyRules);
    InPlay.hero.heroClass = 2; // of a board that was saved before
    InPlay.courseLevel = 3;
    LevelLauncher::LaunchNext();
    EXPECT_EQ(InPlay.hero.heroClass, 0);
    play->Frames(60);

    PlayAsChosen(CampaignRules);
    BeginCampaign(InPlay, ReadCampaignText(campaign));
    OpenBoard(CampaignRules, BoardStart::NewRun);
    play->Frames(60);
    EXPECT_EQ(CurrentScene(), "MainMenu");
}

TEST_F(RestrictedAccount, IsPromisedOnlyWhatComes) {
    Begin("home");
    SignInKid(true);
    Progress.levelsReached[Courses::Journey] = 16;
    EXPECT_FALSE(UnlockRuleAt(Courses::Journey, 16)) << "a hero who never joins";
    EXPECT_TRUE(HasReward(Courses::Journey, 20));
    play->Open("JourneyMap1");
    EXPECT_EQ(TextOf("NextReward"), "Win board 20 for new dice");
    play->Open("Loadout");
    EXPECT_TRUE(FindObject("Set12")); // board 20 of the journey
    EXPECT_FALSE(FindObject("Set26")) << "board 25 of the journey";
    EXPECT_FALSE(FindObject("Set15")) << "level 70 in the quest";
}

} // namespace
