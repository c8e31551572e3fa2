// Checks that every screen can be reached and used by keys alone.
#include "data/state/player_progress.h"
#include "data/state/player_settings.h"
#include "engine/controls/widgets.h"
#include "hud/panel/status_panel.h"
#include "screens/arrow_walk.h"

namespace {

TEST(Keys, ReachEachButtonOfScreensAndPanels) {
    const struct {
        std::string scene, script;
    } places[] = {
        {"MainMenu", ""},
        {"MainMenu", "tap 796 590"},                       // options
        {"MainMenu", "tap 796 590\nwait 30\ntap 585 530"}, // options, then "start all over"
        {"MainMenu", "tap 622 590"},                       // collection
        {"MainMenu", "tap 326 464"},                       // name
        {"PuzzleMap", ""},
        {"JourneyMap1", ""},
        {"Loadout", ""},
        {"RecordList", ""},
        {"CampaignBrowser", ""},
        {"JourneyStory", ""},
        {"PuzzleBoard", "key Escape\nwait 20\nkey Escape"}, // closes the help, then opens the options
        {"JourneyBoard", "key Escape\nwait 20\nkey B"},
        {"QuestBoard", ""},
        {"BoardEditor", "key Escape\nwait 20\nkey F10"}};
    for (const auto& [scene, script] : places) {
        SCOPED_TRACE(scene + " " + script);
        const bool hasLevel = scene.ends_with("Board") || scene == "JourneyStory";
        AppOptions options;
        if (hasLevel) options.game["level"] = "5";
        Play play(hasLevel ? scene : "MainMenu", options);
        Progress.puzzlesOpen = Progress.questOpen = Progress.hardCourseOpen = true;
        for (int& reached : Progress.levelsReached) reached = 20;
        if (!hasLevel) play.Open(scene);
        play.Do("wait 60\n" + script + "\nwait 40");
        EXPECT_EQ(OutOfReach(play), List<std::string>());
    }
}

TEST(Keys, LeadFromTheMenuToEachScreenAndBack) {
    const struct {
        std::string button, leadsTo;
    } ways[] = {{"PuzzleButton", "PuzzleMap"},           {"JourneyButton", "JourneyMap1"},
                {"CampaignButton", "CampaignBrowser"},   {"LoadoutButton", "Loadout"},
                {"BoardEditorButton", "BoardEditor"},    {"OptionsButton", "OptionsPanel"},
                {"CollectionButton", "CollectionPanel"}, {"AboutButton", "InfoPanel"}};
    for (const auto& [button, leadsTo] : ways) {
        SCOPED_TRACE(button);
        Play play("MainMenu");
        Progress.puzzlesOpen = true;
        Progress.loadout[0][0] = 0;
        Progress.loadout[1][0] = 1;
        play.Frames(60);
        ASSERT_TRUE(Reach(play, button));
        play.Do("key Return\nwait 60");
        const bool isPanel = leadsTo.ends_with("Panel");
        EXPECT_EQ(CurrentScene(), isPanel ? "MainMenu" : leadsTo);
        if (isPanel) {
            EXPECT_FALSE(FindObject(button)) << "the panel is open";
        }
        for (int press = 0; press < 3 && !FindObject(button); ++press) {
            play.Do("key Escape\nwait 60");
            if (CurrentScene() == "BoardEditor" && FindObject("LeaveButton")) Reach(play, "LeaveButton");
        }
        EXPECT_TRUE(FindObject(button)) << "the menu did not open again";
        if (isPanel) {
            EXPECT_EQ(KeyCursor::Button()->gameObject->Name(), button)
                << "the cursor is on the same button as before";
        }
    }
}

TEST(Keys, ChangeTheOptions) {
    Play play("MainMenu");
    play.Do("wait 60\ntap 796 590\nwait 30\nkey Down\nkey Left\nkey Left\nkey Right\nwait 3");
    EXPECT_FLOAT_EQ(Settings.soundVolume, 0.9f);
    play.Do("key Down\nkey Down\nkey Return\nwait 3");
    EXPECT_FALSE(Settings.viewFollowsHero);
}

// After the arrows have reached "Leave unsaved", Tab goes to a switch. Return must not do both.
TEST(Keys, TabTakesTheMarkWithIt) {
    AppOptions options;
    options.game["level"] = "5";
    Play play("JourneyBoard", options);
    play.Do("wait 90\nkey Escape\nwait 30");
    if (!FindObject("OptionsPanel"))
        play.Do("key Escape\nwait 30"); // the first Escape may have closed the help
    for (int press = 0; press < 7; ++press) play.Do("key Tab\nwait 3");
    play.Do("key Up\nwait 3");
    ASSERT_TRUE(KeyCursor::Button());
    EXPECT_NE(KeyCursor::Button()->gameObject->Name(), "LeaveButton")
        << "the first arrow goes on from the switch";
    ASSERT_TRUE(Reach(play, "LeaveButton"));
    const bool follows = Settings.viewFollowsHero;
    for (int press = 0; press < 3; ++press) play.Do("key Tab\nwait 3"); // past the sliders
    EXPECT_FALSE(KeyCursor::Button());
    play.Do("key Return\nwait 60");
    EXPECT_EQ(CurrentScene(), "JourneyBoard");
    EXPECT_EQ(Settings.viewFollowsHero, !follows);
    play.Do("key Down\nwait 3\nkey Return\nwait 3");
    EXPECT_EQ(Settings.viewFollowsHero, !follows) << "the arrows go on from the switch";
    EXPECT_FALSE(Widget::WithKeyboard());
}

TEST(Keys, TabStaysOnThePanelInFront) {
    Play play("PuzzleMap");
    play.Frames(60);
    Panels::Open({.owner = play.Object("LevelMap")});
    play.Do("wait 30\nkey Tab\nwait 3");
    EXPECT_FALSE(Widget::WithKeyboard());
    Panels::Close();
    play.Do("wait 30\nkey Tab\nwait 3");
    EXPECT_TRUE(Widget::WithKeyboard()) << "the map scrolls by arrows";
}

// The pictures of the chosen dice are nearer, but in the row above.
TEST(Keys, MoveAlongTheRowOfDice) {
    Play play("MainMenu");
    play.Do("wait 60\nkey Return\nwait 90");
    ASSERT_EQ(CurrentScene(), "Loadout");
    const auto place = [] { return KeyCursor::Button()->gameObject->transform.Position(); };
    play.Do("key Right\nwait 5\nkey Return\nwait 20");
    const Vector3 first = place();
    play.Do("key Right\nwait 5\nkey Right\nwait 5");
    EXPECT_EQ(place().y, first.y);
    EXPECT_GT(place().x, first.x + 400);
}

TEST(Keys, ReturnAloneStartsANewGame) {
    Play play("MainMenu");
    play.Frames(60);
    for (int press = 0; press < 8 && CurrentScene() != "JourneyBoard"; ++press)
        play.Do("key Return\nwait 90");
    EXPECT_EQ(CurrentScene(), "JourneyBoard");
}

// A row that the arrows reach shows its details. This must not make other buttons harder to reach.
TEST(Keys, MoveThroughACampaignAndToOthers) {
    Play play("CampaignBrowser");
    play.Frames(60);
    const auto textOf = [&](const char* label) {
        return play.Object(label)->GetComponent<KitTextLabel>()->GetText();
    };
    const std::string told = textOf("ChosenWords");
    ASSERT_TRUE(Reach(play, "BoardTab3"));
    play.Frames(2);
    EXPECT_NE(textOf("ChosenWords"), told);
    ASSERT_TRUE(Reach(play, "Campaign2"));
    play.Frames(2);
    EXPECT_EQ(textOf("ChosenTitle"), "The Hollow King");
    ASSERT_TRUE(Reach(play, "EditorButton"));
    play.Do("key Return\nwait 60");
    EXPECT_EQ(CurrentScene(), "CampaignEditor");
}

TEST(Keys, ReachTheButtonsOfPanelsInTheEditor) {
    Play play("BoardEditor");
    play.Do("wait 60\nkey Escape\nwait 20\nkey F10\nwait 20");
    ASSERT_TRUE(Reach(play, "SettingsButton"));
    play.Do("key Return\nwait 20");
    ASSERT_TRUE(Reach(play, "TileSchemeWords"));
}

TEST(Keys, CanEndAQuest) {
    Play play("QuestBoard");
    play.Do("wait 60\nkey Return\nwait 60\nkey Escape\nwait 20");
    if (!FindObject("OptionsPanel"))
        play.Do("key Escape\nwait 20"); // the first Escape may have closed the help
    for (const char* button : {"LeaveButton", "GiveUpYes", "EndRecordsButton"}) {
        ASSERT_TRUE(Reach(play, button)) << button;
        play.Do("key Return\nwait 90");
    }
    EXPECT_EQ(CurrentScene(), "RecordList");
    EXPECT_TRUE(Reach(play, "Row1"));
}

TEST(Keys, CanStartALevelFromTheMapAndLeaveIt) {
    Play play("PuzzleMap");
    Progress.levelsReached[Courses::Puzzles] = 3;
    play.Open("PuzzleMap");
    play.Frames(60);
    ASSERT_TRUE(Reach(play, "Level2"));
    play.Do("key Return\nwait 60");
    EXPECT_EQ(CurrentScene(), "PuzzleBoard");
    play.Do("wait 60\nkey Escape\nwait 20\nkey Escape\nwait 20");
    if (!FindObject("SaveAndLeaveButton"))
        play.Do("key Escape\nwait 20"); // the first Escape may have closed the help
    ASSERT_TRUE(Reach(play, "SaveAndLeaveButton"));
    play.Do("key Return\nwait 60");
    EXPECT_NE(CurrentScene(), "PuzzleBoard");
}

TEST(Keys, ReachTheButtonsAtTheEndOfABoard) {
    Play play("PuzzleMap");
    play.Frames(60);
    play.Do("key Return\nwait 90");
    ASSERT_EQ(CurrentScene(), "PuzzleBoard");
    play.Do("key Escape\nwait 20");
    StatusPanel::Instance->stageClear.Start();
    play.Frames(200);
    ASSERT_TRUE(Reach(play, "EndMapButton"));
    play.Do("key Return\nwait 120");
    EXPECT_EQ(CurrentScene(), "PuzzleMap");
}

} // namespace
