#include "board/board.h"
#include "data/state/account_state.h"
#include "data/state/courses.h"
#include "data/state/in_play.h"
#include "data/state/player_progress.h"
#include "hud/panel/status_panel.h"
#include "taps.h"
#include "ui/panels.h"

namespace {

std::string Reward(Play& play) {
    return play.Object("NextReward")->GetComponent<KitTextLabel>()->GetText();
}

class LevelMapTest : public testing::Test {
protected:
    Play play{"MainMenu"};

    void OpenMap(int reached, int lastPlayed) {
        Progress.firstVisits = List<bool>(4); // no help on the boards
        Progress.levelsReached[Courses::Puzzles] = reached;
        Progress.levelsLastPlayed[Courses::Puzzles] = lastPlayed;
        play.Open("PuzzleMap");
        play.Frames(120); // until the animation has ended
    }
    int LevelsInSight() const {
        int levels = 0;
        for (const std::string& name : ButtonsInSight()) levels += name.starts_with("Level") ? 1 : 0;
        return levels;
    }
};

TEST_F(LevelMapTest, LevelsOpenOneByOneAndTheNextRewardIsShown) {
    const struct {
        int reached, lastPlayed;
        const char* sees; // must be visible on the map
        const char* closed;
        const char* reward;
    } cases[] = {
        {1, 0, "Level1", "Level2", "Win board 5 for new dice"},
        {6, 5, "Level6", "Level7", "Win board 10 for new dice"},
        {12, 11, "Level12", "Level13", "Win board 13 for new dice"},
        {15, 14, "Level15", "Level16", "Win board 16, and the Rogue joins you"},
        {31, 31, "Level31", "Level32", "Win board 31 for new dice"},
        {32, 31, "Level31", "Level32", "Every board here is yours!"},
    };
    for (const auto& [reached, lastPlayed, sees, closed, reward] : cases) {
        SCOPED_TRACE(reached);
        OpenMap(reached, lastPlayed);
        EXPECT_TRUE(ButtonsInSight().Contains(sees));
        EXPECT_FALSE(FindObject(closed));
        EXPECT_EQ(Reward(play), reward);
    }
}

TEST(StageSelect, ItsTitleShakesAtTheBeginning) {
    Play play("StageSelect");
    play.Frames(5);
    const Transform& title = play.Object("Heading")->transform;
    EXPECT_NE(title.LocalPosition().x, 0);
    play.Frames(30);
    EXPECT_EQ(title.LocalPosition().x, 0);
}

TEST_F(LevelMapTest, OnlyOpenLevelsAreShown) {
    OpenMap(3, 1);
    play.Do("press 700 300\nmove 100 300\nrelease\nwheel -5\nwait 60");
    EXPECT_EQ(LevelsInSight(), 3);
}

TEST_F(LevelMapTest, TwoTapsLeadFromTheMenuToTheBoard) {
    Progress.puzzlesOpen = true;
    Progress.firstVisits = List<bool>(4);
    Tap(play, "PuzzleButton", 10);
    Tap(play, "Level1", 10);
    EXPECT_EQ(CurrentScene(), "PuzzleBoard");
    EXPECT_EQ(InPlay.courseLevel, 1);
    EXPECT_EQ(Progress.levelsLastPlayed[Courses::Puzzles], 1);
    EXPECT_EQ(Board::Instance->start, BoardStart::NewRun);
    EXPECT_TRUE(Panels::AnyOpen()) << "the guide of the first board comes each time";
}

TEST_F(LevelMapTest, AWonBoardOpensTheNextOneAndLeadsBackToTheMap) {
    OpenMap(4, 0);
    for (const int level : {4, 2}) { // a new level, then one that was won before
        SCOPED_TRACE(level);
        Tap(play, "Level" + ToText(level), 70);
        Board::Instance->exit.Keep();
        Board::Instance->Win();
        play.Frames(200);
        Tap(play, "EndMapButton", 120);
        EXPECT_EQ(CurrentScene(), "PuzzleMap");
        EXPECT_FALSE(FindObject("ResumeButton"));
        EXPECT_TRUE(ButtonsInSight().Contains("Level5"));
        EXPECT_FALSE(FindObject("Level6"));
        EXPECT_EQ(Progress.levelsLastPlayed[Courses::Puzzles], level);
    }
}

TEST_F(LevelMapTest, TheLastBoardLeadsBackToTheMap) {
    OpenMap(PuzzleLevels, PuzzleLevels - 1);
    Tap(play, "Level" + ToText(PuzzleLevels), 70);
    Board::Instance->Win();
    play.Frames(200);
    Tap(play, "EndMapButton", 120);
    EXPECT_EQ(Reward(play), "Every board here is yours!");
}

TEST_F(LevelMapTest, ARestrictedAccountFindsTenBoardsAndPlaysOnAfterAVictory) {
    Player.restricted = true;
    OpenMap(10, 9);
    Tap(play, "Level10", 70);
    Board::Instance->Win();
    play.Frames(200);
    Tap(play, "EndNextButton", 70);
    EXPECT_EQ(InPlay.courseLevel, 11);
    KeptGames::UpdateFiles(GameEvent::Ends);
    OpenMap(12, 11);
    EXPECT_TRUE(FindObject("Level10"));
    EXPECT_FALSE(FindObject("Level11"));
    Tap(play, "ResumeButton", 70);
    EXPECT_EQ(InPlay.courseLevel, 12) << "the next one can be reached without winning board 10 again";
}

TEST_F(LevelMapTest, ASavedBoardIsReplacedOnlyAfterAQuestion) {
    OpenMap(2, 1);
    EXPECT_FALSE(FindObject("ResumeButton"));
    Tap(play, "Level1", 70);
    Board::Instance->exit.SaveAndLeave();
    play.Frames(30);

    OpenMap(2, 1);
    EXPECT_TRUE(FindObject("ResumeButton"));
    Tap(play, "Level2");
    play.Do("key Escape\nwait 20");
    EXPECT_EQ(CurrentScene(), "PuzzleMap");
    Tap(play, "ResumeButton", 70);
    EXPECT_EQ(Board::Instance->start, BoardStart::AsLeft);

    for (const int level : {1, 2}) { // the level of the saved board, and another one
        SCOPED_TRACE(level);
        OpenMap(2, 1);
        Tap(play, "Level" + ToText(level));
        EXPECT_TRUE(KeptGames::HasAny({Modes::Puzzle}));
        Tap(play, "OtherButton", 70);
        EXPECT_EQ(Board::Instance->start, BoardStart::NewRun);
        EXPECT_EQ(KeptGames::Find({Modes::Puzzle})->game.courseLevel, level) << "the new board is saved now";
    }
}

} // namespace
