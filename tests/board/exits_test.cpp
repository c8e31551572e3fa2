#include "board/board_play.h"
#include "engine/files.h"
#include "engine/log.h"
#include "save/progress_store.h"
#include "ui/input_locks.h"

#include <set>
#include <unistd.h>

namespace {

class Exits : public BoardPlay {
protected:
    void Start() {
        Open({"@k.d.", "..m..", ".#..p"},
             {{'k', "item_12_0_0"}, {'d', "item_11_0_0"}, {'m', "mon_0_1_0_0"}, {'p', "item_17_0_0"}});
    }
    void Uncover() {
        for (int column = 1; column < 6; ++column) Board().covers.RevealAround(column, 2);
    }
    // A hero with a past.
    void Live() {
        Uncover();
        Go(2, 3);
        GameState.Coins = 77;
        GameState.SkillPoints = 60;
        GameState.HealPotionCount = 3;
        Board().tree.Learn(0);
        Board().shop.BuyUpgrade(Upgrade::Attack);
        Board().ailments.Poison(3);
        Board().ailments.StartBurn();
        Board().stats.Weaken();
        GameState.Health = 60;
        GameState.HealthMax = 70;
        GameState.BreakAbilityArmed = true;
        Go(3, 3);
    }
    // All that the game knows, line by line, but for the view and what the last handler left behind.
    static std::set<std::string> All() {
        std::set<std::string> lines;
        for (const std::string& line : Split(GameState.Describe(), '\n')) {
            const std::string name = line.substr(0, line.find(' '));
            if (!std::set<std::string>{"ViewX", "ViewY", "TargetColumn", "TargetRow", "BoardReloading"}.count(
                    name))
                lines.insert(line);
        }
        for (int column = 0; column < 36; ++column) {
            for (int row = 0; row < 32; ++row) {
                lines.insert(ToText(column) + "," + ToText(row) + " " + LevelData.CellText[column][row] +
                             (LevelData.CellCovered[column][row] ? " covered" : "") +
                             (LevelData.CellSolid[column][row] ? " solid" : ""));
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
    EXPECT_TRUE(GameState.PanelOpen) << "a notice is shown";
    play.Frames(70);
    EXPECT_FALSE(GameState.PanelOpen);
    const std::set<std::string> saved = All();
    Go(4, 2);
    GameState.Coins = 5;
    Board().exit.RestoreSaved();
    WaitForBoard();
    ExpectSame(saved);
    EXPECT_EQ(Hero(), (GridPoint{3, 3}));
    EXPECT_FALSE(InputLocks::TapLocked);
    Go(2, 3);
    EXPECT_EQ(Hero(), (GridPoint{2, 3}));
}

TEST_F(Exits, RestartGoesBackToTheBeginning) {
    Start();
    const std::set<std::string> fresh = All();
    for (bool saves : {false, true}) {
        SCOPED_TRACE(saves);
        Live();
        if (saves) Board().exit.SaveInPlace();
        Board().ReplayLevel();
        WaitForBoard();
        ExpectSame(fresh);
    }
    Live();
    Board().exit.RestoreSaved();
    WaitForBoard();
    ExpectSame(fresh);
}

TEST_F(Exits, OtherWallsOnTheSameBoard) {
    Start();
    Live();
    GameState.BreakAbilityArmed = false;
    Board().settings.Open();
    EXPECT_TRUE(GameState.PanelOpen);
    Board().settings.ToggleTileScheme();
    WaitForBoard();
    EXPECT_EQ(GameState.TileScheme, 0);
    EXPECT_EQ(Hero(), (GridPoint{3, 3}));
    EXPECT_FALSE(GameState.PanelOpen);
    EXPECT_EQ(GameState.GearABought, true);
}

TEST_F(Exits, NothingIsSavedInAFight) {
    Start();
    Uncover();
    Go(3, 2);
    EXPECT_TRUE(Board().inFight);
    Board().exit.SaveInPlace();
    EXPECT_FALSE(GameState.BoardSceneSaveExists);
    Board().settings.Open();
    EXPECT_FALSE(GameState.PanelOpen);
}

TEST_F(Exits, LossesThatWaitForTheEndOfTheMoveAreSavedToo) {
    Start();
    Uncover();
    GameState.Health = GameState.HealthMax = 100;
    Board().ailments.Poison(30);
    Press(2, 3);
    Press(2, 3);
    Board().exit.SaveInPlace();
    Board().exit.RestoreSaved();
    WaitForBoard();
    EXPECT_LT(GameState.Health, 90);
}

TEST(ClosedWindow, TheBoardIsFoundAgain) {
    AppOptions options;
    options.data = testing::TempDir() + "closed-" + std::to_string(getpid());
    GameState = {};
    {
        Play play("", options);
        OpenDrawnLevel({"@m.B"}, {{'m', "mon_0_1_0_0"}, {'B', "mon_0_9_0_0"}});
        GameState.FirstVisitFlags = {};
        play.Open("Board1");
        play.Frames(65);
        BoardController::Instance->ActOnStepKey(2, 1); // in the middle of a fight, too
        EXPECT_TRUE(BoardController::Instance->inFight);
        GameState.Coins = 77;
    }
    GameState = {};
    {
        Play play("MainMenu", options);
        EXPECT_TRUE(GameState.BoardSceneSaveExists);
        EXPECT_TRUE(ProgressStore::LoadBoardState());
        EXPECT_EQ(GameState.Coins, 77);
    }
    Files::Delete(options.data);
}

} // namespace
