#include "board/kinds/quest_board.h"
#include "board/open_board.h"
#include "data/state/kinds.h"
#include "data/tables/new_game.h"
#include "data/tables/openings.h"
#include "engine/base/files.h"
#include "hud/panel/status_panel.h"
#include "rules/run/run_record.h"
#include "run_hands.h"
#include "ui/panels.h"

#include <gtest/gtest.h>

namespace {

class Quest : public testing::Test {
protected:
    Quest() {
        GameState = {};
        BeginNewGame();
        GameState.FirstVisitFlags = List<bool>(4);
        GameState.PlayModeText = PlayModes::Course;
        play.Open("RecordList");
        play.Do("wait 30\nkey Return\nwait 70\nkey Return\nwait 70");
    }
    QuestBoard& TheBoard() { return *As<QuestBoard>(Board::Instance); }
    void WinBoard() { WinAndLeave(play); }
    Play play{""};
};

TEST_F(Quest, LeadsTheSameHeroFromBoardToBoard) {
    EXPECT_TRUE(GameState.Boards[Modes::Quest].SaveExists);
    GameState.Coins = 123;
    const int first = GameState.NumberDeck[0];
    WinBoard();
    EXPECT_EQ(GameState.DeckPosition, 1);
    // The program ends while he reads how well he did.
    play.Open("MainMenu");
    GameState.Coins = 0;
    GameState.DeckPosition = 0;
    GameState.NextStart = BoardStart::AsLeft;
    play.Open("QuestBoard");
    play.Frames(70);
    EXPECT_EQ(GameState.Coins, 123);
    EXPECT_EQ(GameState.DeckPosition, 1);
    EXPECT_NE(GameState.NumberDeck[1], first);
    EXPECT_FALSE(GameState.BoardWon);
    EXPECT_FALSE(Panels::AnyOpen());
}

TEST_F(Quest, BeginsOnceItsHeroHasAName) {
    play.Open("RecordList");
    GameState.NextStart = BoardStart::NewRun;
    play.Open("QuestBoard");
    play.Frames(70);
    TheBoard().nameEntry.input->SetText(" ");
    play.Do("key Return\nwait 20");
    EXPECT_TRUE(Panels::AnyOpen());
    play.Do("tap 543 290\nwait 20\nkey Return\nwait 20");
    EXPECT_FALSE(Panels::AnyOpen());
    EXPECT_NE(GameState.RunHeroName, " ");
}

TEST_F(Quest, SpecialBoardsLeadToTheNextWorld) {
    GameState.HeroLevel = 21;
    WinBoard();
    EXPECT_EQ(GameState.NumberDeck[1], 31);
    EXPECT_TRUE(OwnsDice(9)); // of hero level 15
    play.Do("key Return\nwait 70");
    EXPECT_EQ(GameState.CurrentWorld, 1);
    WinBoard();
    EXPECT_EQ(GameState.CurrentWorld, 2);
    for (const MonsterEntry& monster : TheBoard().cells.monsters) EXPECT_GE(monster.Level, 21);
}

TEST_F(Quest, TheLastBoardFinishesIt) {
    GameState.HeroLevel = 100;
    WinBoard();
    play.Do("key Return\nwait 70");
    ASSERT_EQ(GameState.NumberDeck[1], 125);
    WinBoard();
    EXPECT_FALSE(GameState.Boards[Modes::Quest].SaveExists);
    ASSERT_EQ(GameState.RunRecordsNormal.Count(), 1);
    EXPECT_TRUE(RunRecord::Parse(GameState.RunRecordsNormal[0])->finished);
    EXPECT_TRUE(OwnsDice(21));
    play.Do("key Return\nwait 20");
    EXPECT_TRUE(play.Object("EndNewRunButton"));
}

TEST_F(Quest, GivingUpIsAskedFor) {
    TheBoard().settings.Open();
    play.Do("wait 20\ntap 550 391\nwait 20\ntap 471 368\nwait 30");
    ASSERT_EQ(GameState.RunRecordsNormal.Count(), 1);
    EXPECT_FALSE(GameState.Boards[Modes::Quest].SaveExists);
    EXPECT_TRUE(play.Object("EndNewRunButton"));
}

TEST_F(Quest, AFallEndsItAndIsInTheListAtOnce) {
    GameState.MonsterDefeatCounts[0] = 3;
    GameState.Health = 0;
    GameState.EndCause = EndCauses::Spikes;
    TheBoard().ShowHealth();
    ASSERT_EQ(GameState.RunRecordsNormal.Count(), 1);
    EXPECT_EQ(RunRecord::Parse(GameState.RunRecordsNormal[0])->score, 30);
    EXPECT_FALSE(GameState.Boards[Modes::Quest].SaveExists);
    play.Frames(400);
    play.Do("tap 371 484\nwait 70\ntap 480 186\nwait 30"); // the best runs, and the first of them
    EXPECT_TRUE(Panels::AnyOpen());
}

TEST_F(Quest, ADamagedRunIsToldOfAndNothingBeginsInItsPlace) {
    play.Open("MainMenu");
    Files::Replace(play.DataFolder() + "/quest.board", "garbage");
    OpenBoard(QuestRules, BoardStart::AsLeft);
    play.Frames(30);
    EXPECT_FALSE(Board::Instance);
    EXPECT_TRUE(play.Object("SaveNotice"));
    EXPECT_FALSE(GameState.Boards[Modes::Quest].SaveExists);
}

TEST(RunRecords, KeepTheFifteenBest) {
    GameState = {};
    for (const int score : {50, 10, 50, 70, 20}) {
        RunRecord run;
        run.name = "Who_ever" + std::to_string(GameState.RunRecordsNormal.Count());
        run.score = score;
        RunRecords::File(run, false);
    }
    std::vector<int> scores;
    for (const std::string& text : GameState.RunRecordsNormal)
        scores.push_back(RunRecord::Parse(text)->score);
    EXPECT_EQ(scores, (std::vector<int>{70, 50, 50, 20, 10}));
    RunRecord run;
    run.score = 30;
    for (int i = 0; i < 12; ++i) RunRecords::File(run, false);
    EXPECT_EQ(GameState.RunRecordsNormal.Count(), 15);
    run.score = 20;
    EXPECT_EQ(RunRecords::File(run, false), 0);
}

} // namespace
