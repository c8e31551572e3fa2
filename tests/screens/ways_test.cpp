// Moves at random between the menu, the maps and boards, with all heroes and courses, and restarts the
// program at any time. Each board must go on as it was left, and each victory must count in its own course.
#include "board/board.h"
#include "board/random_presses.h"
#include "board/restarts.h"
#include "data/state/in_play.h"
#include "data/state/player_progress.h"
#include "hud/panel/status_panel.h"
#include "save/guarded_files.h"
#include "save/progress_store.h"
#include "screens/maps/level_launch_screen.h"
#include "screens/story/story_screen.h"
#include "taps.h"
#include "ui/panels.h"

#include <array>

namespace {

using BoardLeft = std::array<int, 4>; // course, level, hero, coins
using Waiting = std::optional<BoardLeft>;

class Ways : public RestartTest {
protected:
    Ways() {
        StartProgram();
        Progress.levelsReached = reached;
        Progress.heroesUnlocked = List<bool>(5, true);
        Progress.hardCourseOpen = true;
        for (int row = 0; row < 2; ++row) Progress.loadout[row] = List<int>(5, row);
        ProgressStore::SaveProgress();
        StartProgram(); // the open menu still shows the hard course as locked
    }

    void Press(const std::string& button) {
        trail += button + ", ";
        Tap(*play, button, 90);
        SkipStories();
    }
    void SkipStories() {
        while (CurrentScene() == "JourneyStory") {
            As<StoryScreen>(FindComponent<StoryScreen>())->SkipStory();
            play->Frames(90); // a new board ignores input in its first second
        }
    }
    void Restart() {
        trail += "restart, ";
        StartProgram();
        hard = Progress.chosen.hard; // the restart may have changed the course
    }

    int Course() const { return kind == Modes::Puzzle ? 0 : hard ? 2 : 1; }
    const Waiting& Waits() const { return newest[kind] ? newest[kind] : saved[kind]; }

    void ActInMenu() {
        const int act = random.Below(6);
        if (act == 0) {
            hero = random.Below(5);
            Press("Hero" + ToText(hero));
        } else if (act == 1) {
            Press(hard ? "HardCourse" : "NormalCourse");
            hard = !hard;
        } else if (act == 2) {
            Restart();
        } else {
            kind = act == 3 ? Modes::Puzzle : Modes::Journey;
            Press(act == 3 ? "PuzzleButton" : "JourneyButton");
        }
    }

    void ActOnMap() {
        const int course = Course(), act = random.Below(8);
        const bool goesOn = Waits() && (*Waits())[0] == course;
        EXPECT_EQ(static_cast<bool>(FindObject("ResumeButton")), goesOn) << trail;
        if (act == 0) return Press("BackButton");
        if (act == 1) return Restart();
        if (act < 4 && goesOn) {
            Press("ResumeButton");
            return ExpectBoard(*Waits());
        }
        const Ref<LevelLaunchScreen> map = As<LevelLaunchScreen>(FindComponent<LevelLaunchScreen>());
        const int level = random.Range(map->FirstLevel(), std::min(reached[course], map->FirstLevel() + 30));
        trail += "level " + ToText(level) + ", ";
        map->PickLevel(level);
        play->Frames(90);
        SkipStories();
        if (!Waits()) return ExpectNew({course, level, hero, 0});
        if (act == 4) return play->Do("key Escape\nwait 30");
        Press(act == 5 ? "WaitingButton" : "OtherButton");
        if (act == 5)
            ExpectBoard(*Waits());
        else
            ExpectNew({course, level, hero, 0});
    }

    void ExpectNew(const BoardLeft& expected) {
        newest[kind] = saved[kind] = {};
        ExpectBoard(expected);
    }
    void ExpectBoard(const BoardLeft& expected) {
        ASSERT_TRUE(Board::Instance) << CurrentScene() << ": " << trail;
        Panels::CloseAll(); // the notice about new items
        const int course = kind == Modes::Puzzle ? 0 : InPlay.hard ? 2 : 1;
        if (course != 0) hard = course == 2;
        board = {course, InPlay.courseLevel, InPlay.hero.heroClass, InPlay.hero.coins};
        EXPECT_EQ(board, expected) << trail;
        board[3] = InPlay.hero.coins = random.Range(1, 900);
        // The board is saved every few seconds, unless the disk is still busy with the last save.
        while (GuardedFiles::IsWritingInBackground()) play->Frames(1);
        play->Frames(150);
        newest[kind] = board;
    }

    void ActOnBoard() {
        const int act = random.Below(8);
        if (act == 0) {
            trail += "save, ";
            if (InPlay.savesLeft > 0) newest[kind] = saved[kind] = board;
            play->Do("key F5\nwait 20");
        } else if (act == 1) {
            trail += "save and leave, ";
            newest[kind] = saved[kind] = board;
            Board::Instance->exit.SaveAndLeave();
            play->Frames(60);
        } else if (act == 2) {
            trail += "leave, ";
            newest[kind] = {};
            Board::Instance->exit.LeaveUnsaved();
            play->Frames(60);
        } else if (act == 3) {
            newest[kind] = board;
            Restart();
        } else if (act < 6) {
            Win();
        } else {
            Fall();
        }
    }
    void Win() {
        trail += "win, ";
        const auto [course, level, hisHero, coins] = board;
        if (reached[course] == level) ++reached[course];
        newest[kind] = saved[kind] = {};
        Board::Instance->Win();
        play->Frames(220);
        const int act = random.Below(4);
        if (act == 0) {
            Press("EndNextButton");
            ExpectNew({course, level + 1, hisHero, 0});
        } else {
            GoOn(act);
        }
    }
    void Fall() {
        trail += "fall, ";
        newest[kind] = {}; // after a defeat only the player's own save is left
        InPlay.hero.health = 0;
        Board::Instance->Refresh();
        play->Frames(400);
        const int act = random.Below(4);
        if (act == 0 && saved[kind]) {
            Press("EndLastSaveButton");
            ExpectBoard(*saved[kind]);
        } else {
            GoOn(act);
        }
    }
    void GoOn(int act) {
        if (act == 1) {
            Press("EndMapButton");
        } else if (act == 2) {
            Press("EndRetryButton");
            newest[kind] = {};
            ExpectBoard({board[0], board[1], board[2], 0});
        } else {
            Restart();
        }
    }

    int kind = Modes::Puzzle, hero = 0;
    bool hard = false;
    List<int> reached = {20, 40, 7, 1, 0};
    Waiting newest[3], saved[3]; // by kind of board
    BoardLeft board = {};
    std::string trail;
    // Use --gtest_random_seed=7 for other random choices.
    RandomSource random{22 + static_cast<std::uint64_t>(GTEST_FLAG_GET(random_seed))};
};

TEST_F(Ways, EachBoardGoesOnAsItWasLeft) {
    for (int act = Amount(60, 2000); act > 0 && !HasFailure(); --act) {
        if (Board::Instance) {
            ActOnBoard();
        } else {
            EXPECT_EQ(Progress.chosen.heroClass, hero) << trail;
            EXPECT_EQ(Progress.chosen.hard, hard) << trail;
            EXPECT_EQ(Progress.levelsReached, reached) << trail;
            if (CurrentScene() == "MainMenu")
                ActInMenu();
            else
                ActOnMap();
        }
    }
}

} // namespace
