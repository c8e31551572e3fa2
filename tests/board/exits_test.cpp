#include "board/board_play.h"
#include "data/state/game_state.h"
#include "engine/base/files.h"
#include "engine/base/log.h"
#include "rules/teach.h"
#include "save/kept.h"
#include "screens/taps.h"
#include "ui/input_locks.h"
#include "ui/panels.h"

#include <set>
#include <unistd.h>

namespace {

class Exits : public BoardPlay {
protected:
    void Start() {
        Open({"@k.d.", "..m..", ".#..p"},
             {{'k', "key-1"}, {'d', "door-1"}, {'m', "blob 1"}, {'p', "portal-1"}});
    }
    void Uncover() {
        for (int column = 1; column < 6; ++column) Board().covers.OpenBlock({column, 2});
    }
    // Changes the hero and the board in many ways.
    void Live() {
        Uncover();
        Go(2, 3);
        InPlay.hero.coins = 77;
        InPlay.hero.skillPoints = 60;
        InPlay.hero.healPotions = 3;
        Board().tree.Learn(0);
        Board().shop.BuyUpgrade(Upgrade::Attack);
        PoisonHero(InPlay, 3);
        CatchFire(InPlay);
        WeakenHero(InPlay);
        InPlay.hero.health = 60;
        InPlay.hero.healthMax = InPlay.hero.ownHealth = 70;
        InPlay.hero.breakArmed = true;
        Go(3, 3);
    }
    // All values of the game, one in each line, except the view, the content of the last file and the traces
    // of the last handler.
    static std::set<std::string> All() {
        std::set<std::string> lines;
        for (const std::string& line : Split(GameState.Describe(), '\n')) {
            const std::string name = line.substr(0, line.find(' '));
            if (!std::set<std::string>{"look.viewX", "look.viewY", "look.pointedAt", "progress.boardsOver",
                                       "toOpen.levelText", "toOpen.monsters.states", "toOpen.monsters.tiers"}
                     .count(name))
                lines.insert(line);
        }
        for (int column = 0; column < 36; ++column) {
            for (int row = 0; row < 32; ++row) {
                lines.insert(ToText(column) + "," + ToText(row) + " " + TextOf(PieceAt({column, row})) +
                             (InPlay.cells.covered[column][row] ? " covered" : "") +
                             (InPlay.cells.solid[column][row] ? " solid" : ""));
            }
        }
        return lines;
    }
    static void ExpectSame(const std::set<std::string>& before) {
        for (const std::string& line : All()) EXPECT_TRUE(before.count(line)) << line;
    }
    void WaitForBoard() { play.Frames(70); }
};

TEST_F(Exits, SavedBoardComesBackAsItWas) {
    Start();
    Live();
    Board().exit.SaveInPlace();
    const std::set<std::string> saved = All();
    Go(4, 2);
    InPlay.hero.coins = 5;
    Board().exit.RestoreSaved();
    WaitForBoard();
    ExpectSame(saved);
    EXPECT_EQ(Hero(), (GridPoint{3, 3}));
    EXPECT_FALSE(InputLocks::TapLocked);
    Go(2, 3);
    EXPECT_EQ(Hero(), (GridPoint{2, 3}));
}

TEST_F(Exits, StartingAgainKeepsThePlayersSave) {
    Start();
    const std::set<std::string> fresh = All();
    Live();
    Board().exit.RestoreSaved(); // without a save this starts the board again
    WaitForBoard();
    ExpectSame(fresh);

    Live();
    Board().exit.SaveInPlace();
    play.Frames(70);
    const std::set<std::string> saved = All();
    Board().ReplayLevel();
    WaitForBoard();
    ExpectSame(fresh);
    Board().exit.RestoreSaved();
    WaitForBoard();
    ExpectSame(saved);
}

TEST_F(Exits, ChangingTheLookOfWallsKeepsTheBoard) {
    Start();
    Live();
    InPlay.hero.breakArmed = false;
    Board().settings.Open();
    EXPECT_TRUE(Panels::AnyOpen());
    Tap(play, "TileScheme", 70);
    WaitForBoard();
    EXPECT_EQ(Settings.tileScheme, 0);
    EXPECT_EQ(Hero(), (GridPoint{3, 3}));
    EXPECT_TRUE(Panels::AnyOpen()) << "the options stay open and show the choice";
    EXPECT_EQ(InPlay.hero.bought[0], true);
}

TEST_F(Exits, OptionsChangedAfterASaveLeaveItAsItWas) {
    Start();
    Uncover();
    Go(2, 3);
    Board().exit.SaveInPlace();
    play.Frames(70);
    Go(3, 3);
    Board().settings.Open();
    Tap(play, "ViewFollowsHero");
    Tap(play, "TileScheme", 70);
    EXPECT_EQ(Hero(), (GridPoint{3, 3}));
    EXPECT_FALSE(Settings.viewFollowsHero) << "the other changed option is kept, too";
    Board().settings.Open();
    Tap(play, "RestartButton");
    Tap(play, "LossNo");
    EXPECT_EQ(Hero(), (GridPoint{3, 3})) << "the answer was no";
    Tap(play, "RestartButton");
    Tap(play, "LossYes", 70);
    EXPECT_EQ(Hero(), (GridPoint{2, 3}));
}

TEST_F(Exits, LeavingAsksOnlyIfSomethingWouldBeLost) {
    const auto walk = [&] {
        Uncover();
        Go(2, 3);
    };
    const struct {
        const char* what;
        std::function<void()> before;
        bool asks;
    } cases[] = {{"nothing was done", [] {}, false},
                 {"only the walls look different",
                  [&] {
                      Board().settings.ShowOtherWalls();
                      WaitForBoard();
                  },
                  false},
                 {"a step", walk, true},
                 {"a step was saved",
                  [&] {
                      walk();
                      Board().exit.SaveInPlace();
                  },
                  false},
                 {"a step after the save",
                  [&] {
                      walk();
                      Board().exit.SaveInPlace();
                      Go(3, 3);
                  },
                  true}};
    for (const auto& each : cases) {
        for (const char* button : {"LeaveButton", "RestartButton"}) {
            SCOPED_TRACE(std::string(each.what) + ", " + button);
            Start();
            each.before();
            play.Frames(70);
            Panels::CloseAll();
            Board().settings.Open();
            const Ref<::Board> board = Board::Instance;
            Tap(play, button);
            EXPECT_EQ(static_cast<bool>(FindObject("LossQuestion")), each.asks);
            if (each.asks) Tap(play, "LossYes");
            EXPECT_FALSE(board) << "it was left";
        }
    }
}

TEST_F(Exits, ChangingTheLookOfWallsIsNoSaveOfThePlayer) {
    Start();
    Board().settings.Open();
    Tap(play, "TileScheme", 70);
    Board().settings.Open();
    EXPECT_EQ(play.Object("RestartButton")->GetComponentsInChildren<KitTextLabel>()[0]->GetText(),
              "Start again");
}

TEST_F(Exits, NothingIsSavedInAFight) {
    Start();
    Uncover();
    Go(3, 2);
    EXPECT_TRUE(InPlay.fight.on);
    Board().exit.SaveInPlace();
    EXPECT_FALSE(Board().exit.HasSave());
    Board().settings.Open();
    EXPECT_FALSE(Panels::AnyOpen());
}

TEST_F(Exits, PoisonThatTakesEffectAfterTheMoveIsSavedToo) {
    Start();
    Uncover();
    InPlay.hero.health = InPlay.hero.healthMax = InPlay.hero.ownHealth = 100;
    PoisonHero(InPlay, 30);
    Press(2, 3);
    Press(2, 3);
    Board().exit.SaveInPlace();
    Board().exit.RestoreSaved();
    WaitForBoard();
    EXPECT_LT(InPlay.hero.health, 90);
}

// The window is closed in the middle of a board of the course.
class ClosedWindow : public testing::Test {
protected:
    ClosedWindow() {
        options.data = testing::TempDir() + "closed-" + std::to_string(getpid());
    }
    ~ClosedWindow() override { Files::Delete(options.data); }

    void Close(const std::vector<std::string>& level, const std::function<void(Play&)>& act) {
        Play play("", options);
        OpenDrawnLevel(level, {{'p', "portal-1"}, {'m', "snake 7"}, {'B', "blob 9"}});
        Progress.firstVisits[PuzzleRules.firstVisitIndex] = false;
        play.Open("PuzzleBoard");
        play.Frames(65);
        for (int column = 1; column < 6; ++column) Board::Instance->covers.OpenBlock({column, 1});
        act(play);
    }
    static PuzzleBoard& Board() { return *As<PuzzleBoard>(Board::Instance); }
    static void Press(Play& play, int column, int row) { play.Do("tap " + PlaceOnScreen({column, row})); }

    AppOptions options;
};

TEST_F(ClosedWindow, HelpThatWasNotClosedOpensAgain) {
    for (const bool wasRead : {false, true}) {
        {
            Play play("", options);
            OpenDrawnLevel({"@...", "...."});
            play.Open("PuzzleBoard");
            play.Frames(65);
            ASSERT_TRUE(Panels::AnyOpen());
            if (wasRead) Panels::Close();
        }
        Play play("MainMenu", options);
        EXPECT_EQ(Progress.firstVisits[PuzzleRules.firstVisitIndex], !wasRead);
    }
}

TEST_F(ClosedWindow, TheBoardIsKept) {
    Close({"@...", "...."}, [](Play&) { InPlay.hero.coins = 77; });
    GameState = {};
    Play play("MainMenu", options);
    EXPECT_TRUE(KeptGames::HasAny({Modes::Puzzle}));
    EXPECT_TRUE(TakeUpBoard(Modes::Puzzle));
    EXPECT_EQ(InPlay.hero.coins, 77);
}

// The player saves on the first cell and closes the window on the second.
TEST_F(ClosedWindow, ThePlayersOwnSaveIsKeptToo) {
    Close({"@...", "...."}, [](Play& play) {
        Board().exit.SaveInPlace();
        play.Frames(70);
        play.Do("key Right\nwait 40");
        EXPECT_EQ(InPlay.hero.cell, (GridPoint{2, 2}));
    });
    for (const bool damaged : {false, true}) {
        SCOPED_TRACE(damaged);
        if (damaged) Files::Replace(options.data + "/puzzle.board", "garbage");
        Play play("PuzzleMap", options);
        play.Frames(20);
        Tap(play, "ResumeButton", 90);
        EXPECT_EQ(InPlay.hero.cell, (GridPoint{damaged ? 1 : 2, 2}));
        Board().exit.RestoreSaved();
        play.Frames(90);
        EXPECT_EQ(InPlay.hero.cell, (GridPoint{1, 2}));
    }
}

TEST_F(ClosedWindow, AfterADefeatOnlyThePlayersOwnSaveIsLeft) {
    for (const bool saves : {false, true}) {
        SCOPED_TRACE(saves);
        Close({"@...", "...."}, [&](Play& play) {
            if (saves) Board().exit.SaveInPlace();
            play.Do("wait 70\nkey Right\nwait 40");
        });
        Play play("PuzzleMap", options);
        play.Frames(20);
        Tap(play, "ResumeButton", 90);
        EXPECT_EQ(InPlay.hero.cell, (GridPoint{2, 2}));
        InPlay.hero.health = 0;
        Board().Refresh();
        play.Open("PuzzleMap");
        play.Frames(20);
        EXPECT_EQ(static_cast<bool>(FindObject("ResumeButton")), saves);
        if (!saves) continue;
        Tap(play, "ResumeButton", 90);
        EXPECT_EQ(InPlay.hero.cell, (GridPoint{1, 2}));
    }
}

TEST_F(ClosedWindow, ASavedBoardOpensWithItsHeroAndTheMenuKeepsAnother) {
    Progress.chosen.heroClass = HeroKinds::Guardian;
    Close({"@...", "...."}, [](Play&) {
        InPlay.hero.heroClass = HeroKinds::Rogue;
        InPlay.hero.figure = FigureSuffixB;
    });
    const auto chooseWarrior = [&] {
        Play play("MainMenu", options);
        Tap(play, "Hero0");
    };
    chooseWarrior();
    for (const bool closesWindow : {true, false}) {
        Play play("PuzzleMap", options);
        play.Frames(20);
        EXPECT_EQ(Progress.chosen.heroClass, 0);
        Tap(play, "ResumeButton", 90);
        EXPECT_EQ(InPlay.hero.heroClass, 4);
        EXPECT_EQ(InPlay.hero.figure, FigureSuffixB);
        if (closesWindow) continue;
        Board().exit.SaveAndLeave();
        play.Frames(30);
        EXPECT_EQ(Progress.chosen.heroClass, 0);
    }
}

TEST_F(ClosedWindow, AFightEndsAndBothReturnToTheirPlaces) {
    Close({"@p.m.B"}, [](Play& play) {
        InPlay.hero.health = InPlay.hero.healthMax = InPlay.hero.ownHealth = 500;
        Teach(Skills::SnakeLore); // a ranger makes this monster come nearer, over a portal
        for (int press = 0; press < 3; ++press) Press(play, 4, 1);
        EXPECT_TRUE(InPlay.fight.on);
        EXPECT_EQ(InPlay.foe.cell.x, 2);
    });
    GameState = {};
    Play play("MainMenu", options);
    ASSERT_TRUE(TakeUpBoard(Modes::Puzzle));
    EXPECT_EQ(PieceAt({1, 1}).what, Piece::Hero);
    EXPECT_EQ(PieceAt({2, 1}).kind, 17);
    EXPECT_EQ(PieceAt({4, 1}).what, Piece::Monster);
    EXPECT_EQ(InPlay.hero.attackBonus, 0);
}

TEST_F(ClosedWindow, AMonsterStaysWounded) {
    Close({"@m.B"}, [](Play& play) {
        InPlay.hero.health = InPlay.hero.healthMax = InPlay.hero.ownHealth = 500;
        play.Do("key Right");
        ASSERT_TRUE(InPlay.fight.on);
        InPlay.foe.health = 5;
    });
    Play play("PuzzleMap", options);
    play.Frames(20);
    Tap(play, "ResumeButton", 90);
    EXPECT_EQ(InPlay.MonsterAt({2, 1})->health, 5);
    EXPECT_EQ(InPlay.MonsterAt({4, 1})->health, -1);
}

TEST_F(ClosedWindow, AVictoryCounts) {
    Close({"@B"}, [](Play& play) {
        InPlay.hero.health = InPlay.hero.healthMax = InPlay.hero.ownHealth = 500;
        play.Do("key Right");
        InPlay.foe.health = 1;
        play.Do("key Right");
        EXPECT_TRUE(Board().IsWon());
    });
    GameState = {};
    Play play("MainMenu", options);
    EXPECT_EQ(Progress.levelsReached[Courses::Puzzles], 2);
    EXPECT_FALSE(KeptGames::HasAny({Modes::Puzzle}));
}

} // namespace
