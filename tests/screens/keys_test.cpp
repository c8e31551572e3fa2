// Whoever has only keys reaches every screen, too.
#include "data/state/game_state.h"
#include "engine/drawing/label.h"
#include "hud/panel/status_panel.h"
#include "taps.h"
#include "ui/key_cursor.h"

#include <set>

namespace {

// By arrows alone, as somebody looks for it who sees where the mark is.
bool Reach(Play& play, const std::string& name) {
    const Vector3 goal = play.Object(name)->transform.Position();
    std::set<std::string> visited;
    for (int step = 0; step < 40; ++step) {
        const Ref<KitButton> at = KeyCursor::Button();
        if (at && at->gameObject->Name() == name) return true;
        const Vector3 way = at ? goal - at->gameObject->transform.Position() : Vector3{0, -1, 0};
        const bool seen = at && !visited.insert(at->gameObject->Name()).second;
        // The longer side first; whoever comes by a second time tries the other.
        const bool sideways = (std::abs(way.x) > std::abs(way.y)) != seen;
        play.Do(std::string("key ") + (sideways ? way.x > 0 ? "Right" : "Left" : way.y > 0 ? "Up" : "Down"));
    }
    return false;
}

TEST(Keys, LeadFromTheMenuToEveryScreenAndBack) {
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
        EXPECT_TRUE(FindObject(button)) << "back in the menu";
    }
}

// A row that the arrows reach is looked at, and other buttons are not further away for that.
TEST(Keys, LeadThroughACampaignAndOnToItsNeighbours) {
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

TEST(Keys, ReachWhatThePanelsOfTheEditorOffer) {
    Play play("BoardEditor");
    play.Do("wait 60\nkey Escape\nwait 20\nkey F10\nwait 20");
    ASSERT_TRUE(Reach(play, "SettingsButton"));
    play.Do("key Return\nwait 20");
    ASSERT_TRUE(Reach(play, "TileScheme"));
}

TEST(Keys, EndARunOfTheQuest) {
    Play play("QuestBoard");
    play.Do("wait 60\nkey Return\nwait 60\nkey Escape\nwait 20");
    if (!FindObject("OptionsPanel")) play.Do("key Escape\nwait 20"); // the help came first
    for (const char* button : {"LeaveButton", "GiveUpYes", "EndRecordsButton"}) {
        ASSERT_TRUE(Reach(play, button)) << button;
        play.Do("key Return\nwait 90");
    }
    EXPECT_EQ(CurrentScene(), "RecordList");
    EXPECT_TRUE(Reach(play, "Row1"));
}

TEST(Keys, BeginALevelOfTheMapAndLeaveIt) {
    Play play("PuzzleMap");
    Progress.levelsReached[0] = 3;
    play.Open("PuzzleMap");
    play.Frames(60);
    ASSERT_TRUE(Reach(play, "Level2"));
    play.Do("key Return\nwait 60");
    EXPECT_EQ(CurrentScene(), "PuzzleBoard");
    play.Do("wait 60\nkey Escape\nwait 20\nkey Escape\nwait 20");
    if (!FindObject("SaveAndLeaveButton")) play.Do("key Escape\nwait 20"); // the help came first
    ASSERT_TRUE(Reach(play, "SaveAndLeaveButton"));
    play.Do("key Return\nwait 60");
    EXPECT_NE(CurrentScene(), "PuzzleBoard");
}

TEST(Keys, ReachAllThatTheEndOfABoardOffers) {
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
