#include "data/state/account_state.h"
#include "data/state/in_play.h"
#include "data/state/player_progress.h"
#include "data/state/player_settings.h"
#include "data/tables/unlock_rules.h"
#include "engine/controls/gui.h"
#include "hud/panel/status_panel.h"
#include "save/kept.h"
#include "save/save_folder.h"
#include "taps.h"
#include "texts_in_place.h"

#include <set>
#include <utility>

namespace {

// Presses every button of a screen and of all screens that open from it, until nothing new appears. A
// beginner uses the mouse, a player who has won everything uses a finger.
enum class Who { Beginner, Winner };
class Walk {
public:
    explicit Walk(Who player) : player(player) { Explore({}); }
    std::set<std::string> scenes;

private:
    // The scene and its buttons, to recognise a screen.
    static std::string Screen() {
        std::string screen = CurrentScene();
        for (const std::string& name : ButtonsInSight()) screen += " " + name;
        return screen;
    }

    void Explore(const List<std::string>& way) {
        List<std::string> buttons;
        {
            Play play("MainMenu");
            if (!Follow(play, way)) return;
            scenes.insert(CurrentScene());
            for (const std::string& fault : TextsOutOfPlace()) ADD_FAILURE() << fault;
            // Boards and dice have their own tests.
            if (CurrentScene().find("Board") != std::string::npos || CurrentScene() == "Loadout" ||
                !seen.insert(Screen()).second)
                return;
            for (const std::string& fault : TextsHardToRead()) ADD_FAILURE() << fault;
            const bool isDialog = Gui::Covers({480, 320}); // dialogs have their own tests
            if (isDialog) play.Do("key Escape\nwait 30");
            buttons = ButtonsInSight();
            EXPECT_FALSE(buttons.empty()) << "no way out of " << CurrentScene();
            for (const std::string& button : buttons)
                EXPECT_TRUE(play.Object(button)->GetComponent<KitButton>()->press)
                    << button << " does nothing";
            if (isDialog) return;
        }
        bool levelPressed = false;
        for (const std::string& button : buttons) {
            if (button == "CollectionButton") continue; // has its own test, because it has many buttons
            // One level of a map is enough.
            if (button.starts_with("Level") && std::exchange(levelPressed, true)) continue;
            SCOPED_TRACE(button);
            List<std::string> further = way;
            further.Add(button);
            Explore(further);
        }
    }

    bool Follow(Play& play, const List<std::string>& way) const {
        Progress.puzzlesOpen = true;
        Progress.loadout[0][0] = 0; // as if dice had been chosen
        Progress.loadout[1][0] = 1;
        if (player == Who::Winner) {
            Progress.levelsReached = {32, 126, 60, 126, 0};
            Progress.lastOpenCampaign = 2;
            OpenWhatIsReached();
            play.Open("MainMenu");
        }
        play.Frames(100); // until all animations have ended
        for (const std::string& button : way) {
            if (player == Who::Winner) {
                const std::string place = PlaceOf(play.Object(button));
                play.Do("finger 1 press " + place + "\nfinger 1 release\nwait 60");
            } else {
                Tap(play, button, 60);
            }
            if (play.HasEnded()) return false;
        }
        return true;
    }

    const Who player;
    std::set<std::string> seen;
};

TEST(Menu, ABeginnerReachesTheseScenes) {
    EXPECT_EQ(Walk(Who::Beginner).scenes,
              (std::set<std::string>{"PuzzleBoard", "BoardEditor", "MainMenu", "PuzzleMap", "JourneyMap1",
                                     "JourneyBoard", "Loadout", "CampaignBrowser", "CampaignStory",
                                     "CampaignBoard", "CampaignEditor"}));
}

TEST(Menu, APlayerWhoHasWonEverythingReachesTheseScenes) {
    EXPECT_EQ(Walk(Who::Winner).scenes,
              (std::set<std::string>{"PuzzleBoard", "BoardEditor", "MainMenu", "PuzzleMap", "JourneyMap1",
                                     "JourneyMap2", "JourneyMap3", "JourneyMap4", "JourneyStory",
                                     "JourneyBoard", "Loadout", "CampaignBrowser", "CampaignStory",
                                     "CampaignBoard", "CampaignEditor", "RecordList", "QuestBoard"}));
}

TEST(Scenes, AllTextsAreCompleteAndReadable) {
    for (const char* scene :
         {"JourneyMap1", "JourneyMap2", "JourneyMap3", "JourneyMap4", "QuestBoard", "BoardEditor", "Loadout",
          "RecordList", "Links", "Navigator", "StageSelect", "PuzzleGrid"}) {
        SCOPED_TRACE(scene);
        Play play(scene);
        play.Do("wait 60");
        for (const std::string& fault : TextsOutOfPlace()) ADD_FAILURE() << fault;
        for (const std::string& fault : TextsHardToRead()) ADD_FAILURE() << fault;
    }
}

// One board of each world, some with a panel open.
TEST(Boards, AllTextsAreReadable) {
    const struct {
        const char *scene, *level, *script;
        bool isLost;
    } cases[] = {{"PuzzleBoard", "5", "", false},
                 {"JourneyBoard", "40", "key B", false},
                 {"JourneyBoard", "70", "key Escape", false},
                 {"JourneyBoard", "100", "", true},
                 {"CampaignBoard", "20", "", true}};
    for (const auto& [scene, level, script, isLost] : cases) {
        SCOPED_TRACE(std::string(scene) + " " + level);
        AppOptions options;
        options.game["level"] = level;
        Play play(scene, options);
        play.Do("wait 70\nkey Return\nwait 60\n" + std::string(script) + "\nwait 30");
        if (isLost) {
            InPlay.hero.health = 0;
            StatusPanel::Instance->defeat.CheckHeroFall();
            play.Frames(250);
        }
        for (const std::string& fault : TextsOutOfPlace()) ADD_FAILURE() << fault;
        for (const std::string& fault : TextsHardToRead()) ADD_FAILURE() << fault;
    }
}

TEST(Menu, ScreensThatAreOpenedAloneLeadBackToTheMenu) {
    for (const char* scene : {"PuzzleGrid", "StageSelect", "Links", "Navigator"}) {
        SCOPED_TRACE(scene);
        Play play(scene);
        play.Do("wait 5\nkey Escape\nwait 10");
        EXPECT_EQ(CurrentScene(), "MainMenu");
    }
}

TEST(Menu, EscapeClosesAPanelOnceAndStartsNothing) {
    Play play("MainMenu");
    Tap(play, "OptionsButton");
    EXPECT_TRUE(play.Object("OptionsPanel"));
    play.Do("keydown Escape\nwait 40");
    EXPECT_FALSE(FindObject("OptionsPanel"));
    EXPECT_TRUE(play.Object("PuzzleButton"));
    play.Do("keyup Escape\nwait 5\nkey Escape\nwait 20");
    EXPECT_EQ(CurrentScene(), "MainMenu");
    EXPECT_TRUE(play.Object("PuzzleButton"));
}

TEST(Menu, AHeroWithoutANameHasTheNewNameOfThePlayer) {
    Play play("MainMenu");
    Player.name = "Mira";
    Player.changed = true;
    play.Frames(2);
    EXPECT_EQ(play.Object("HeroName")->GetComponent<KitTextLabel>()->GetText(), "Mira");
}

TEST(Menu, ADoubleTapStartsOnlyOneScreen) {
    Play play("MainMenu");
    Progress.puzzlesOpen = true;
    const std::string place = PlaceOf(play.Object("PuzzleButton"));
    play.Do("tap " + place + "\ntap " + place + "\ntap " + place + "\nwait 60");
    EXPECT_EQ(CurrentScene(), "PuzzleMap");
    EXPECT_EQ(Progress.levelsLastPlayed[Courses::Puzzles], 0);
}

class KeptMenuTest : public SaveFolderTest {
protected:
    KeptMenuTest() { options.data = folder; }
    AppOptions options;
};

TEST_F(KeptMenuTest, TheHeroHisFigureAndHisNameAreSaved) {
    {
        Play play("MainMenu", options);
        Progress.heroesUnlocked[4] = true;
        play.Open("MainMenu");
        Tap(play, "Hero4");
        Tap(play, "Figure1");
        Tap(play, "NameButton");
        play.Do("type Mira\nkey Return\nwait 5");
        Tap(play, "Figure0");
        Tap(play, "Hero1"); // still locked, so only his card opens
        EXPECT_EQ(play.Object("HeroName")->GetComponent<KitTextLabel>()->GetText(), "Ranger");
        Tap(play, "NameButton"); // the name is for the chosen hero, so the menu shows that one again
        play.Do("key Escape\nwait 20");
        EXPECT_EQ(play.Object("HeroName")->GetComponent<KitTextLabel>()->GetText(), "Guest");
    }
    Play play("MainMenu", options);
    EXPECT_EQ(Progress.chosen.heroClass, 4);
    EXPECT_TRUE(Progress.chosen.firstLooks[4]);
    EXPECT_EQ(play.Object("HeroName")->GetComponent<KitTextLabel>()->GetText(), "Guest");
    Tap(play, "Figure1");
    EXPECT_EQ(play.Object("HeroName")->GetComponent<KitTextLabel>()->GetText(), "Mira");
}

TEST_F(KeptMenuTest, OptionsAreSaved) {
    {
        Play play("MainMenu", options);
        Tap(play, "OptionsButton");
        Tap(play, "HintPicturesOn");
        Tap(play, "TileScheme");
        Tap(play, "MusicVolume"); // taps the middle of the slider
        Tap(play, "MusicVolumeWords");
        play.Do("tap " +
                PlaceOf(play.Object("SoundVolume"), {-110, 0, 0})); // taps the beginning of the slider
        play.Do("key Escape\nwait 5");
    }
    Play play("MainMenu", options);
    EXPECT_FALSE(Settings.showsHints);
    EXPECT_TRUE(Settings.showsThrow); // keeps its setting although its switch is not shown
    EXPECT_EQ(Settings.tileScheme, 0);
    EXPECT_NEAR(Settings.musicVolume, 0.5f, 0.02f);
    EXPECT_LT(Settings.soundVolume, 0.1f);
}

TEST_F(KeptMenuTest, OptionsAreSavedWhenTheWindowIsClosedOverThem) {
    {
        Play play("MainMenu", options);
        Tap(play, "OptionsButton");
        Tap(play, "HintPicturesOn");
    }
    Play play("MainMenu", options);
    EXPECT_FALSE(Settings.showsHints);
}

TEST_F(KeptMenuTest, AResetAsksFirstAndDeletesTheProgress) {
    constexpr int kinds[] = {Modes::Puzzle, Modes::Journey, Modes::Quest, Modes::Campaign};
    {
        Play play("MainMenu", options);
        Progress.levelsReached[Courses::Puzzles] = Progress.levelsLastPlayed[Courses::Puzzles] = 20;
        Progress.heroesUnlocked[4] = true;
        Progress.levelsReached[Courses::HardQuest] = 57;
        for (const int kind : kinds) ASSERT_TRUE(KeepBoard(kind));
        Tap(play, "OptionsButton");
        Tap(play, "ResetButton");
        Tap(play, "KeepButton");
        EXPECT_EQ(Progress.levelsReached[Courses::Puzzles], 20);
        Tap(play, "OptionsButton");
        Tap(play, "ResetButton");
        Tap(play, "ForgetButton");
        EXPECT_TRUE(play.Object("PuzzleButton"));
    }
    Play play("MainMenu", options);
    EXPECT_EQ(Progress.levelsReached, (List<int>{1, 1, 1, 1, 0}));
    EXPECT_EQ(Progress.levelsLastPlayed[Courses::Puzzles], 0);
    EXPECT_FALSE(Progress.heroesUnlocked[4]);
    for (const int kind : kinds) EXPECT_FALSE(KeptGames::HasAny({kind})) << kind;
    EXPECT_EQ(Progress.loadout[0][0], 0); // the dice stay chosen, unlike in a new game
}

} // namespace
