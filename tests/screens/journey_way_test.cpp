#include "board/kinds/journey_board.h"
#include "board/level_launcher.h"
#include "board/restarts.h"
#include "board/view/board_view.h"
#include "data/state/account_state.h"
#include "data/state/board_to_open.h"
#include "data/state/courses.h"
#include "data/state/in_play.h"
#include "data/state/player_progress.h"
#include "data/tables/board_tables.h"
#include "data/tables/unlock_rules.h"
#include "hud/panel/dice_card.h"
#include "hud/panel/status_panel.h"
#include "save/kept_games.h"
#include "save/save_folder.h"
#include "screens/story/story_screen.h"
#include "taps.h"
#include "ui/panels.h"

namespace {

class JourneyWayTest : public testing::Test {
protected:
    Play play{"MainMenu"};

    void OpenMap(int reached, int lastPlayed, int page = 1) {
        Progress.firstVisits = List<bool>(4);
        const int course = Progress.chosen.hard ? 2 : 1;
        Progress.levelsReached[course] = reached;
        Progress.levelsLastPlayed[course] = lastPlayed;
        play.Open("JourneyMap" + ToText(page));
        play.Frames(120);
    }
    void Win() {
        Board::Instance->Win();
        play.Frames(200);
    }
};

TEST(FirstStart, FiveTapsLeadToTheFirstBoardOfTheJourney) {
    Play play("");
    play.Frames(20);
    EXPECT_FALSE(Progress.puzzlesOpen);
    for (const char* button : {"JourneyButton", "Set0", "Set1", "PlayButton", "Level1"})
        Tap(play, button, 60);
    EXPECT_EQ(CurrentScene(), "JourneyBoard");
    EXPECT_EQ(InPlay.courseLevel, 1);
    EXPECT_EQ(Progress.loadout[1][0], 1);
}

TEST(FirstStart, NewItemsAreExplainedWhenTheHeroIsBesideThem) {
    Play play("");
    play.Frames(20);
    for (const char* button : {"JourneyButton", "Set0", "Set1", "PlayButton", "Level1"})
        Tap(play, button, 60);
    play.Do("key Escape\nwait 20"); // closes the first help
    const auto expectHint = [&](const std::string& beginning) {
        const std::string hint = play.Object("HintWords")->GetComponent<KitTextLabel>()->GetText();
        EXPECT_EQ(hint.substr(0, beginning.size()), beginning);
        play.Frames(300);
    };
    StatusPanel::Instance->ShowNotice("hud/no-way-notice");
    play.Frames(2);
    EXPECT_FALSE(FindObject("HintWords")) << "the notice is in the place of the hint";
    play.Frames(200);
    expectHint("A sword!");
    InPlay.hero.healPotions = 1;
    play.Frames(2);
    expectHint("A red potion");
    play.Do("uncover\nwait 2");
    expectHint("The boss is stronger than you");
    expectHint("A shield!");
    expectHint("Q, E and R");
    expectHint("The boss! Save first");
    play.Do("key F5\nwait 120");
    EXPECT_FALSE(FindObject("HintWords")) << "the player has saved";
    InPlay.SetWall(InPlay.hero.cell + GridPoint{1, 0}, true);
    play.Frames(2);
    expectHint("A wall!");
    play.Frames(900);
    EXPECT_FALSE(FindObject("HintWords")) << "all hints were shown";

    Progress.levelsReached[Courses::Journey] = 2;
    play.Open("JourneyBoard");
    EXPECT_FALSE(FindObject("HintWords")) << "a player who has won the first level gets no hints";
}

TEST(LevelOption, OpensTheChosenLevel) {
    AppOptions options;
    options.game["level"] = "3";
    for (const auto& [scene, title] :
         {std::pair{"JourneyBoard", "The Miller's Pantry"}, {"PuzzleBoard", "The Locked Cottage"}}) {
        Play play(scene, options);
        play.Frames(5);
        EXPECT_EQ(InPlay.level.title, title);
    }
}

TEST_F(JourneyWayTest, AStoryIsToldEachTimeBeforeItsLevel) {
    OpenMap(1, 0);
    Tap(play, "Level1", 70);
    Win();
    EXPECT_EQ(Progress.levelsReached[Courses::Journey], 2);
    Tap(play, "EndNextButton", 60);
    for (int time = 1; time <= 2; ++time) {
        EXPECT_EQ(CurrentScene(), "JourneyStory");
        EXPECT_EQ(play.Object("Speaker")->GetComponent<KitTextLabel>()->GetText(), "Tilly");
        while (CurrentScene() == "JourneyStory") Tap(play, "NextButton", 60);
        EXPECT_EQ(CurrentScene(), "JourneyBoard");
        EXPECT_EQ(ToOpen.recordName, "level-2");
        KeptGames::UpdateFiles(GameEvent::Ends);
        OpenMap(2, 1);
        Tap(play, "Level2", 60);
    }
}

TEST_F(JourneyWayTest, DiceCanBeChangedBeforeTheNextBoard) {
    for (const auto& [level, dice] : {std::pair{1, 2}, {2, 0}}) { // board 2 has a story, board 3 has none
        SCOPED_TRACE(level);
        OpenMap(level, level);
        Tap(play, "Level" + ToText(level), 70);
        while (CurrentScene() == "JourneyStory") Tap(play, "NextButton", 60);
        Win();
        Tap(play, "EndDiceButton", 60);
        ASSERT_EQ(CurrentScene(), "Loadout");
        Tap(play, "Set" + ToText(dice));
        Tap(play, "EquipButton");
        Tap(play, level == 1 ? "BackButton" : "PlayButton", 70);
        EXPECT_EQ(CurrentScene(), level == 1 ? "JourneyStory" : "JourneyBoard");
        while (CurrentScene() == "JourneyStory") Tap(play, "NextButton", 60);
        EXPECT_EQ(ToOpen.recordName, "level-" + ToText(level + 1));
        EXPECT_EQ(InPlay.hero.dice, dice);
        KeptGames::UpdateFiles(GameEvent::Ends);
    }
}

TEST_F(JourneyWayTest, ARestrictedAccountHasTwentyBoards) {
    Player.restricted = true;
    OpenMap(20, 20);
    Tap(play, "Level20", 70);
    Panels::Close(); // the notice about new items
    Win();
    EXPECT_FALSE(FindObject("EndNextButton"));
    EXPECT_FALSE(Progress.chosen.hard);
    Tap(play, "EndMapButton", 120);
    EXPECT_EQ(CurrentScene(), "JourneyMap1");
    EXPECT_FALSE(FindObject("Level21"));
    EXPECT_FALSE(FindObject("EndingButton"));
    Tap(play, "BackButton", 60);
    EXPECT_TRUE(Reads("All 20 boards won"));

    Progress.levelsReached[Courses::Journey] = 70; // before the account was restricted
    Tap(play, "JourneyButton", 120);
    Tap(play, "Level20", 70);
    Panels::Close();
    Win();
    EXPECT_EQ(Progress.levelsReached[Courses::Journey], 70);

    play.Open("StageSelect");
    EXPECT_TRUE(FindObject("Slot20-open"));
    EXPECT_TRUE(FindObject("Slot21-locked"));
}

int DiceCardsInSight() {
    int count = 0;
    FindComponentWhere([&](Component& component) {
        if (dynamic_cast<DiceCard*>(&component)) ++count;
        return false;
    });
    return count;
}
int OpenThings() { // counts the unlocked heroes and kinds of boards
    return static_cast<int>(std::count_if(UnlockRules.begin(), UnlockRules.end(),
                                          [](const UnlockRule& rule) { return rule.IsOpen(); }));
}

// Wins every level of the journey once, and some of them again.
TEST_F(JourneyWayTest, StoriesAreToldEachTimeAndRewardsComeOnce) {
    Progress.firstVisits = List<bool>(4);
    int stories = 0, introductions = 0, dice = 0;
    const auto win = [&](int level) {
        LevelLauncher::Launch(1, level);
        play.Frames(2);
        if (CurrentScene() == "JourneyStory") ++stories;
        for (int page = 0; page < 9 && CurrentScene() == "JourneyStory"; ++page) {
            As<StoryScreen>(FindComponent<StoryScreen>())->SkipStory();
            play.Frames(2);
        }
        EXPECT_EQ(CurrentScene(), "JourneyBoard");
        EXPECT_EQ(InPlay.courseLevel, level);
        if (Panels::AnyOpen()) {
            ++introductions;
            const float page = 320 + FindObject("GuideNext")->transform.Parent()->LocalPosition().y;
            EXPECT_GT(std::abs(HeightOfHero() - page), 130) << "the page hides the hero";
        }
        Panels::Close();
        StatusPanel::Instance->stageClear.Start();
        StatusPanel::Instance->awards.Show();
        dice += DiceCardsInSight();
    };
    for (int level = 1; level <= JourneyLevels; ++level) {
        SCOPED_TRACE(level);
        const int openBefore = OpenThings();
        win(level);
        EXPECT_EQ(OpenThings() - openBefore,
                  std::count_if(UnlockRules.begin(), UnlockRules.end(), [&](const UnlockRule& rule) {
                      return rule.course == 1 && rule.level == level;
                  }));
        for (int set = 0; set < BoardTables::HeroDice.Count(); ++set) {
            const DiceSet& each = BoardTables::HeroDice[set];
            if (each.unlockCourse != 1) continue;
            EXPECT_EQ(OwnsDice(set), each.unlockLevel <= level) << set;
        }
    }
    EXPECT_EQ(stories, 41);
    EXPECT_EQ(introductions, 30);
    EXPECT_EQ(dice, 24);

    for (const int level : {2, 5, 16, JourneyLevels}) win(level);
    EXPECT_EQ(stories, 41 + 3);
    EXPECT_EQ(dice, 24);
}

TEST_F(JourneyWayTest, TheLastLevelLeadsToTheEndingAndTheHardCourse) {
    OpenMap(JourneyLevels, JourneyLevels - 1, 4);
    Tap(play, "Level" + ToText(JourneyLevels), 70);
    Tap(play, "SkipButton", 70); // the story before the level
    Panels::Close();             // the notice about new items
    Win();
    EXPECT_TRUE(Progress.hardCourseOpen);
    Tap(play, "EndMenuButton", 60); // the ending follows also from the menu
    Tap(play, "JourneyButton", 60);
    EXPECT_EQ(CurrentScene(), "JourneyStory");
    Tap(play, "SkipButton", 60);
    Tap(play, "NextButton", 60);
    EXPECT_TRUE(play.Object("FinishPanel"));
    Tap(play, "NextButton", 120);
    EXPECT_EQ(CurrentScene(), "JourneyMap1");
    EXPECT_TRUE(Progress.chosen.hard);
    Progress.chosen.hard = false;
    play.Open("JourneyMap4");
    EXPECT_TRUE(play.Object("EndingButton"));
}

TEST_F(JourneyWayTest, EachMapLeadsToTheOthersThatAreOpen) {
    const struct {
        int reached, page;
        const char* open;
        const char* closed;
    } cases[] = {{31, 1, "Level31", "Page2"},
                 {32, 2, "Page1", "Page3"},
                 {63, 3, "Page2", "Page4"},
                 {94, 4, "Page3", "Level95"}};
    for (const auto& [reached, page, open, closed] : cases) {
        SCOPED_TRACE(reached);
        OpenMap(reached, reached, page);
        EXPECT_TRUE(ButtonsInSight().Contains(open));
        EXPECT_FALSE(FindObject(closed));
    }
    OpenMap(94, 94, 2); // the map of an earlier part
    play.Do("key Return\nwait 90");
    EXPECT_EQ(InPlay.courseLevel, 62);
}

// Both courses use the same file for a saved board.
TEST_F(JourneyWayTest, ASavedBoardGoesOnInItsOwnCourse) {
    Progress.chosen.hard = true;
    OpenMap(9, 6);
    Tap(play, "Level7", 70);
    Board::Instance->exit.SaveAndLeave();
    play.Frames(60);
    Progress.chosen.hard = false;
    OpenMap(4, 3);
    EXPECT_FALSE(FindObject("ResumeButton"));
    Tap(play, "Level2"); // a new board would replace the saved one, so the game asks
    Tap(play, "WaitingButton", 70);
    EXPECT_TRUE(InPlay.hard);
    Board::Instance->exit.SaveAndLeave();
    play.Frames(60);
    Progress.chosen.hard = true;
    OpenMap(9, 7);
    Tap(play, "ResumeButton", 70);
    EXPECT_EQ(InPlay.courseLevel, 7);
    EXPECT_TRUE(InPlay.hard);
}

TEST_F(JourneyWayTest, WinningASavedBoardLeadsBackToTheMapOfItsCourse) {
    Progress.chosen.hard = true;
    OpenMap(7, 6);
    Tap(play, "Level7", 70);
    Board::Instance->exit.SaveAndLeave();
    play.Frames(60);
    Progress.chosen.hard = false;
    OpenMap(4, 3);
    Tap(play, "Level2");
    Tap(play, "WaitingButton", 70);
    Win();
    Tap(play, "EndMapButton", 120);
    Tap(play, "Level8", 70);
    EXPECT_TRUE(InPlay.hard);
    EXPECT_EQ(InPlay.courseLevel, 8);
}

TEST_F(JourneyWayTest, ItemsFromASavedOrLostBoardAreKept) {
    const auto leave = [&](const std::string& way) {
        JourneyBoard& board = *As<JourneyBoard>(Board::Instance);
        if (way == "saved") board.exit.SaveAndLeave();
        if (way == "unsaved") board.exit.LeaveUnsaved();
        if (way != "defeated") return;
        InPlay.hero.health = 0;
        board.Refresh();
        play.Frames(400);
        board.LeaveToLevels();
    };
    for (const auto& [way, items] : {std::pair{"saved", 2}, {"unsaved", 1}, {"defeated", 2}}) {
        SCOPED_TRACE(way);
        Progress.bagsNormal = List<std::string>(5);
        LevelLauncher::Launch(1, 3);
        play.Frames(90);
        Panels::CloseAll();
        InPlay.hero.bag.items = {{.kind = HeldKinds::Flask, .item = 2, .cell = 1}};
        Board::Instance->exit.SaveInPlace();
        InPlay.hero.bag.items.Add({.kind = HeldKinds::Flask, .item = 3, .cell = 2});
        leave(way);
        play.Frames(90);
        LevelLauncher::Launch(1, 4);
        play.Frames(90);
        EXPECT_EQ(InPlay.hero.bag.items.Count(), items);
    }
}

TEST_F(RestartTest, StartingAgainAfterADefeatGivesBackTheBagOfTheBeginning) {
    for (const std::string before : {"", "last save", "main menu", "closed"}) {
        SCOPED_TRACE(before);
        StartProgram();
        Progress.bagsNormal = List<std::string>(5);
        const auto fall = [&] {
            InPlay.hero.health = 0;
            Board::Instance->Refresh();
            play->Frames(400);
        };
        LevelLauncher::Launch(1, 3);
        play->Frames(90);
        Panels::CloseAll();
        InPlay.hero.bag.items = {{.kind = HeldKinds::Flask, .item = 2, .cell = 1}};
        if (!before.empty()) {
            Board::Instance->exit.SaveInPlace();
            fall();
            if (before == "last save") Board::Instance->exit.RestoreSaved();
            if (before == "main menu") Board::Instance->exit.LeaveUnsaved();
            if (before == "closed") StartProgram();
            play->Frames(60);
            if (before != "last save") LevelLauncher::ResumeLast(1);
            play->Frames(90);
            EXPECT_EQ(InPlay.hero.bag.items.Count(), 1);
        }
        fall();
        EXPECT_TRUE(play->Object("BagWords")->IsActive());
        Board::Instance->ReplayLevel();
        play->Frames(90);
        EXPECT_EQ(InPlay.hero.bag.items.Count(), 0);
    }
}

TEST_F(RestartTest, ItemsAreKeptWhenThePlayerLeavesAfterADefeat) {
    for (const bool closesWindow : {false, true}) {
        SCOPED_TRACE(closesWindow ? "window closed" : "main menu");
        StartProgram();
        LevelLauncher::Launch(1, 3);
        play->Frames(90);
        Panels::CloseAll();
        InPlay.hero.bag.items = {{.kind = HeldKinds::Flask, .item = 2, .cell = 1}};
        Board::Instance->exit.SaveInPlace();
        InPlay.hero.bag.items.Add({.kind = HeldKinds::Flask, .item = 3, .cell = 2});
        InPlay.hero.health = 0;
        As<JourneyBoard>(Board::Instance)->Refresh();
        play->Frames(400);
        if (!closesWindow) Board::Instance->exit.LeaveUnsaved();
        play->Frames(60);
        StartProgram();
        LevelLauncher::Launch(1, 4);
        play->Frames(90);
        EXPECT_EQ(InPlay.hero.bag.items.Count(), 2);
    }
}

TEST_F(JourneyWayTest, APressedFaceOfADieIsLargeUntilTheNextPress) {
    OpenMap(1, 0);
    Tap(play, "Level1", 70);
    As<JourneyBoard>(Board::Instance)->LeaveForInterlude();
    play.Frames(60);
    const auto seen = [](const char* name) { return static_cast<bool>(FindObject(name)); };
    for (const auto& [press, isLarge] :
         {std::pair("Side2", true), {"Side7", true}, {"Side7", false}, {"Side7", true}, {"Set2", false}}) {
        Tap(play, press);
        EXPECT_EQ(seen("LargeFace"), isLarge) << press;
        EXPECT_EQ(seen("FirstDie"), !isLarge) << press;
    }
}

TEST_F(JourneyWayTest, DiceCanBeChangedDuringABoard) {
    OpenMap(1, 0);
    Tap(play, "Level1", 70);
    InPlay.hero.coins = 42;
    As<JourneyBoard>(Board::Instance)->LeaveForInterlude();
    play.Frames(60);
    ASSERT_EQ(CurrentScene(), "Loadout");
    EXPECT_FALSE(FindObject("PlayButton"));
    Tap(play, "Set2");
    Tap(play, "EquipButton");
    Tap(play, "BackButton", 70);
    EXPECT_EQ(CurrentScene(), "JourneyBoard");
    EXPECT_EQ(InPlay.hero.coins, 42);
    EXPECT_EQ(InPlay.hero.dice, 2);
}

TEST_F(JourneyWayTest, NewItemsAreAnnouncedAtTheFirstVisitOfALevel) {
    const struct {
        int level, reached, hardReached;
        bool told;
    } cases[] = {{3, 3, 1, true}, {3, 4, 1, false}, {4, 9, 1, true}, {4, 9, 2, false}, {13, 14, 1, false}};
    for (const auto& [level, reached, hardReached, told] : cases) {
        SCOPED_TRACE(level);
        Progress.levelsReached[Courses::HardJourney] = hardReached;
        KeptGames::UpdateFiles(GameEvent::Ends, {Modes::Journey}); // deletes the saved board
        OpenMap(reached, level);
        Tap(play, "Level" + ToText(level), 70);
        EXPECT_EQ(Panels::AnyOpen(), told);
        Board::Instance->exit.StartAgain();
        play.Frames(70);
        EXPECT_EQ(Panels::AnyOpen(), told);
    }
}

TEST_F(JourneyWayTest, TheCollectionShowsWhatTheHeroHasSeen) {
    Progress.levelsReached[Courses::Journey] = 32;
    Progress.hardCourseOpen = true;
    Progress.foundNormal[3][1] = true;
    InPlay.hero.resistsPoison = true; // left by his last board
    Tap(play, "CollectionButton");
    const auto read = [&](const char* label) {
        return play.Object(label)->GetComponent<KitTextLabel>()->GetText();
    };
    const auto name = [&] { return read("EntryName"); };
    Tap(play, "GearTab");
    Tap(play, "Entry3");
    EXPECT_EQ(name(), "Not found yet");
    Tap(play, "World2");
    EXPECT_EQ(name(), "Oak Staff II");
    Tap(play, "World3"); // still locked, so nothing changes
    EXPECT_EQ(name(), "Oak Staff II");
    for (const char* tab : {"MonstersTab", "DiceTab", "ScrollsTab", "FlasksTab", "HeroesTab"}) {
        Tap(play, tab);
        Tap(play, "PreviousEntry");
        EXPECT_FALSE(name().empty()) << tab;
    }
    Tap(play, "MonstersTab");
    Tap(play, "AllWorlds"); // sorted by kind; the great boss is the last one
    Tap(play, "PreviousEntry");
    EXPECT_EQ(name(), "Not met yet");
    Tap(play, "NextEntry");
    EXPECT_EQ(name(), "Dewdrop");
    Tap(play, "World2");
    Tap(play, "Entry12");
    EXPECT_TRUE(read("EntryWords").ends_with("poisons: 7 a turn.")) << read("EntryWords");
    Tap(play, "HardButton");
    EXPECT_TRUE(read("EntryWords").ends_with("poisons: 14 a turn.")) << read("EntryWords");
    play.Do("key Escape\nwait 20");
    EXPECT_TRUE(play.Object("JourneyButton"));
    EXPECT_EQ(read("JourneyWords"), "Hard journey") << "the crowns of both buttons change the same course";
}

} // namespace
