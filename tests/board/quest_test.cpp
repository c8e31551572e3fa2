#include "audio/audio_kit.h"
#include "board/kinds/quest_board.h"
#include "board/open_board.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "data/tables/board_tables.h"
#include "data/tables/new_game.h"
#include "data/tables/unlock_rules.h"
#include "engine/base/files.h"
#include "engine/base/text.h"
#include "hud/panel/status_panel.h"
#include "rules/actions/actions.h"
#include "rules/cells/choices.h"
#include "rules/fight/foe_strength.h"
#include "rules/fight/victory.h"
#include "rules/hero/ailments.h"
#include "rules/hero/energy_skills.h"
#include "rules/hero/growth.h"
#include "rules/run/run_record.h"
#include "run_hands.h"
#include "save/progress_store.h"
#include "save/save_folder.h"
#include "screens/taps.h"
#include "ui/panels.h"

#include <algorithm>
#include <gtest/gtest.h>
#include <iterator>
#include <set>

namespace {

class Quest : public testing::Test {
protected:
    Quest() {
        GameState = {};
        BeginNewGame();
        Progress.firstVisits = List<bool>(4);
        ToOpen.origin = PlayModes::Course;
        Progress.questOpen = true;
        play.Open("RecordList");
        play.Do("wait 30\nkey Return\nwait 70\nkey Return\nwait 70");
    }
    void RestartProgram() {
        play.Open("MainMenu");
        GameState = {};
        BeginNewGame();
        ASSERT_TRUE(ProgressStore::LoadProgress());
    }
    std::set<std::string> All() {
        std::set<std::string> lines;
        for (const Monster& monster : InPlay.monsters) {
            const Foe foe = *MeasureFoe(InPlay, monster.cell);
            std::string line = "monster";
            for (const int value :
                 {monster.cell.x, monster.cell.y, monster.kind, monster.grade, monster.statGrade,
                  monster.level, monster.localLevel, monster.world, monster.tier, monster.state,
                  monster.health, static_cast<int>(monster.isBoss),
                  static_cast<int>(TheBoard().figures.Of(monster).body->IsActive()), foe.healthMax,
                  foe.attackBase}) {
                line += " " + ToText(value);
            }
            lines.insert(line);
        }
        for (const std::string& line : Split(GameState.Describe(), '\n')) {
            const std::string name = line.substr(0, line.find(' '));
            if (!name.starts_with("game.foe.") && name != "look.pointedAt" && !name.starts_with("toOpen."))
                lines.insert(line);
        }
        return lines;
    }
    QuestBoard& TheBoard() { return *As<QuestBoard>(Board::Instance); }
    void WinBoard() { WinAndLeave(play); }
    Play play{""};
};

TEST_F(Quest, TheSameHeroGoesOnFromBoardToBoard) {
    EXPECT_TRUE(KeptGames::HasAny({Modes::Quest}));
    InPlay.hero.coins = 123;
    InPlay.hero.level = 15; // wins dice
    const int first = InPlay.run.levels[0];
    WinBoard();
    EXPECT_EQ(InPlay.run.place, 1);
    ASSERT_TRUE(InPlay.boardWon);
    // The program ends while the new dice are shown.
    play.Open("MainMenu");
    InPlay.hero.coins = 0;
    InPlay.run.place = 0;
    ToOpen.start = BoardStart::AsLeft;
    play.Open("QuestBoard");
    play.Frames(70);
    EXPECT_EQ(InPlay.hero.coins, 123);
    EXPECT_EQ(InPlay.run.place, 1);
    EXPECT_NE(InPlay.run.levels[1], first);
    EXPECT_FALSE(InPlay.boardWon);
    EXPECT_FALSE(Panels::AnyOpen());
}

TEST_F(Quest, TheFanfareOfAWonBoardIsHeardOnTheNextOne) {
    const Board* won = &TheBoard();
    TheBoard().EnterExit();
    for (int frame = 0; frame < 300 && Board::Instance.Try() == won; ++frame) play.Frames(1);
    play.Frames(20);
    EXPECT_TRUE(AudioKit::IsPlaying("level-up"));
    EXPECT_FALSE(AudioKit::IsPlaying("click")) << "nobody has pressed anything";
}

TEST_F(Quest, BeginsWhenTheHeroHasAName) {
    play.Open("RecordList");
    ToOpen.start = BoardStart::NewRun;
    Player.name = "|~^`"; // the name of a guest, with only forbidden letters
    play.Open("QuestBoard");
    play.Frames(70);
    EXPECT_NE(TheBoard().nameEntry.input->Text(), "");
    TheBoard().nameEntry.input->SetText(" ");
    play.Do("key Return\nwait 20");
    EXPECT_TRUE(Panels::AnyOpen());
    play.Do("tap 543 290\nwait 20\nkey Return\nwait 20");
    EXPECT_FALSE(Panels::AnyOpen());
    EXPECT_NE(InPlay.hero.name, " ");
}

// Restarts the program on boards of two worlds and on the special board between them. Monsters, items and
// hero must be the same.
TEST_F(Quest, ARestartKeepsEachBoard) {
    for (const int board : {1, 2, 3, 4}) {
        SCOPED_TRACE(board);
        ASSERT_EQ(InPlay.run.place + 1, board);
        play.Do("uncover\nwait 5");
        Monster& wounded = InPlay.monsters[0];
        wounded.health = 3;
        wounded.met = true;
        TheBoard().figures.Unmask(wounded);
        ++InPlay.run.attackItems;
        const auto boss = std::ranges::find_if(InPlay.monsters, &Monster::isBoss);
        ASSERT_NE(boss, InPlay.monsters.end());
        if (board == 3) InPlay.RemoveMonster(boss->cell); // the boss is defeated, and his exit is open
        ASSERT_TRUE(TheBoard().exit.Keep());
        const std::set<std::string> before = All();
        RestartProgram();
        OpenBoard(QuestRules, BoardStart::AsLeft);
        play.Frames(70);
        std::set<std::string> other;
        std::ranges::set_symmetric_difference(before, All(), std::inserter(other, other.end()));
        EXPECT_EQ(other, std::set<std::string>());
        if (board == 1) InPlay.hero.level = 21;
        WinBoard();
        if (board == 1) play.Do("key Return\nwait 70"); // closes the notice about new dice
    }
}

TEST_F(Quest, ASpecialBoardLeadsToTheNextWorld) {
    InPlay.hero.level = 21;
    WinBoard();
    EXPECT_EQ(InPlay.run.levels[1], 31);
    EXPECT_TRUE(OwnsDice(9) && Progress.newDice[9]); // of hero level 15
    play.Do("key Return\nwait 70");
    EXPECT_EQ(InPlay.worldInPlay, 1);
    EXPECT_EQ(play.Object("LevelCaption")->GetComponent<KitTextLabel>()->GetText(), "Board 2");
    CatchFire(InPlay);
    WinBoard();
    EXPECT_EQ(InPlay.worldInPlay, 2);
    EXPECT_GT(InPlay.hero.burnTurns, 0) << "the hero takes his fire along";
    for (const Monster& monster : InPlay.monsters) EXPECT_GE(monster.level, 21);
}

TEST_F(Quest, TheLastBoardEndsTheRun) {
    InPlay.hero.level = 100;
    WinBoard();
    play.Do("key Return\nwait 70");
    ASSERT_EQ(InPlay.run.levels[1], 125);
    WinBoard();
    EXPECT_FALSE(KeptGames::HasAny({Modes::Quest}));
    ASSERT_EQ(Progress.recordsNormal.Count(), 1);
    EXPECT_TRUE(RunRecord::Parse(Progress.recordsNormal[0])->finished);
    EXPECT_TRUE(OwnsDice(21));
    play.Do("key Return\nwait 20");
    EXPECT_TRUE(play.Object("EndNewRunButton"));
}

// With nothing new to win there is no notice, and other boards lead on automatically.
TEST_F(Quest, ASecondCompleteRunEndsTheSameWay) {
    InPlay.hero.level = 100;
    Progress.ownedDice = List<int>(BoardTables::HeroDice.Count());
    for (int set = 0; set < Progress.ownedDice.Count(); ++set) Progress.ownedDice[set] = set;
    WinBoard();
    play.Frames(100);
    ASSERT_EQ(InPlay.run.levels[1], 125);
    WinBoard();
    play.Do("key Return\nwait 20");
    EXPECT_TRUE(play.Object("EndNewRunButton"));
}

TEST_F(Quest, AMaskedBossIsStillTheBoss) {
    InPlay.cells = Cells(); // a way leads everywhere
    List<Monster>& monsters = InPlay.monsters;
    const auto isBoss = [](const Monster& monster) { return monster.isBoss; };
    const Monster before = *std::find_if(monsters.begin(), monsters.end(), isBoss);
    InPlay.hero.action = Actions::Mask;
    for (int press = 0; press < 2; ++press) TheBoard().actions.Press(Actions::Slot);
    ASSERT_TRUE(TheBoard().actions.ActAt(before.cell));
    const Monster& after = *InPlay.MonsterAt(before.cell);
    EXPECT_NE(after.kind, before.kind);
    EXPECT_TRUE(after.isBoss);
    EXPECT_EQ(after.statGrade, before.statGrade);
}

TEST_F(Quest, ALevelEarnedByDefeatingTheBossIsChosenOnTheNextBoard) {
    InPlay.hero.experience = ExperienceNeeded(InPlay);
    InPlay.foe.isBoss = true;
    InPlay.foe.cell = InPlay.fight.home = std::ranges::find_if(InPlay.monsters, &Monster::isBoss)->cell;
    DefeatFoe(InPlay);
    play.Frames(20);
    EXPECT_FALSE(Panels::AnyOpen());
    ASSERT_TRUE(TheBoard().exit.Keep());
    RestartProgram();
    OpenBoard(QuestRules, BoardStart::AsLeft);
    play.Frames(70);
    EXPECT_FALSE(Panels::AnyOpen());
    OpenBoard(QuestRules, BoardStart::NextBoard);
    play.Frames(90);
    EXPECT_TRUE(Panels::AnyOpen());
}

TEST_F(Quest, TheChoiceOfANewLevelComesBackAfterARestart) {
    InPlay.hero.experience = ExperienceNeeded(InPlay);
    ASSERT_TRUE(TheBoard().exit.Keep());
    RestartProgram();
    OpenBoard(QuestRules, BoardStart::AsLeft);
    play.Frames(70);
    EXPECT_TRUE(Panels::AnyOpen());
    const float attack = InPlay.hero.attackBase;
    play.Do("wait 50\nkey 3\nwait 20\nkey Return\nwait 20");
    EXPECT_EQ(InPlay.hero.level, 2);
    EXPECT_GT(InPlay.hero.attackBase, attack + 1) << "the player has chosen the attack";
}

TEST_F(Quest, SavesAreLimited) {
    const int saves = InPlay.savesLeft;
    {
        play.ExpectFailures();
        Log::SetQuiet(true);
        const FullDisk disk(100);
        Tap(play, "SaveButton");
        Log::SetQuiet(false);
    }
    EXPECT_EQ(InPlay.savesLeft, saves) << "one that failed costs nothing";
    for (int left = saves; left >= 0; --left) {
        EXPECT_EQ(TheBoard().exit.savesLabel->GetText(), ToText(left));
        Tap(play, "SaveButton", 5);
        Tap(play, "SaveButton", 60); // a double press counts once
    }
    EXPECT_EQ(InPlay.savesLeft, 0);
}

TEST_F(Quest, OnAFullDiskTheRunWaitsInMemory) {
    play.ExpectFailures();
    Log::SetQuiet(true);
    {
        const FullDisk disk(100);
        InPlay.hero.coins = 55;
        TheBoard().LeaveForInterlude(); // to the dice and back
        play.Frames(60);
        Tap(play, "BackButton", 90);
        ASSERT_EQ(CurrentScene(), "QuestBoard");
        Tap(play, "OptionsButton");
        Tap(play, "SaveAndLeaveButton", 90);
        ASSERT_EQ(CurrentScene(), "MainMenu");
        EXPECT_EQ(KeptGames::Find({Modes::Quest})->game.hero.coins, 55);
    }
    Log::SetQuiet(false);
    play.Frames(400); // tries again
    RestartProgram();
    for (const BoardStart state : {BoardStart::AsLeft, BoardStart::LastSave})
        EXPECT_EQ(KeptGames::Find({Modes::Quest}, state)->game.hero.coins, 55);
}

TEST_F(Quest, SkillsThatAreTakenBackAreNotCounted) {
    InPlay.hero.energy = InPlay.hero.energyMax = InPlay.hero.ownEnergy = 1000;
    for (int press = 0; press < 5; ++press)
        TheBoard().skills.Press(BreakSkill); // the second and the fourth press disarm it
    EXPECT_EQ(InPlay.run.skillsUsed[BreakSkill], 1);
    TheBoard().skills.Press(CureSkill);
    EXPECT_EQ(InPlay.run.skillsUsed[CureSkill], 1);
}

TEST_F(Quest, ASummonedFighterHasTheLevelThatTheBoardSays) {
    InPlay.hero.level = 30;
    InPlay.level.bossLevel = 40;
    const GridPoint cell = InPlay.hero.cell + GridPoint{0, 1};
    for (const auto& [written, level] : {std::pair{1, 1}, {39, 39}, {40, 40}, {101, 100}}) {
        InPlay.level.summoners[0] = "A duel?{Yes{" + ToText(written) + "{none{No{0{none{mon202";
        InPlay.Put(cell, Piece::OfItem(ItemKinds::Summoner, 1));
        ASSERT_EQ(TakeOffer(InPlay, cell, 1), Sale::Done);
        const Piece foe = PieceAt(cell);
        EXPECT_EQ(foe.what, Piece::Monster);
        EXPECT_EQ(foe.level, level);
        EXPECT_EQ(foe.boss, level >= 40);
    }
}

TEST_F(Quest, AnAttackItemAddsOnePointAndSaysSo) {
    const int attack = InPlay.hero.attack;
    GridPoint cell = InPlay.hero.cell + GridPoint{0, 1};
    if (InPlay.IsOnEdge(cell)) cell.y -= 2;
    InPlay.SetWall(cell, false);
    InPlay.Put(cell, Piece::OfItem(ItemKinds::Strength));
    TheBoard().objects.PlaceItem(cell);
    TheBoard().ActOnTap(cell);
    play.Frames(10);
    EXPECT_EQ(InPlay.hero.attack, attack + 1);
    const auto labels = StatusPanel::Instance->popups.heroAnchor->GetComponentsInChildren<KitTextLabel>();
    ASSERT_EQ(labels.Count(), 1);
    EXPECT_EQ(labels[0]->GetText(), "+1");
}

TEST_F(Quest, GivingUpNeedsAConfirmation) {
    TheBoard().settings.Open();
    play.Frames(20);
    Tap(play, "LeaveButton");
    Tap(play, "GiveUpYes");
    ASSERT_EQ(Progress.recordsNormal.Count(), 1);
    EXPECT_FALSE(KeptGames::HasAny({Modes::Quest}));
    EXPECT_TRUE(play.Object("EndNewRunButton"));
}

TEST_F(Quest, ANewRunBeginsWithTheHeroChosenInTheMenu) {
    ASSERT_TRUE(TheBoard().exit.Keep());
    RestartProgram();
    Progress.chosen.heroClass = HeroKinds::Ranger; // chosen before the old run ended
    OpenBoard(QuestRules, BoardStart::AsLeft);
    play.Frames(70);
    EXPECT_EQ(InPlay.hero.heroClass, 0);
    TheBoard().GiveUp();
    play.Do("wait 60\nkey Return\nwait 70");
    EXPECT_EQ(InPlay.hero.heroClass, 1);
}

TEST_F(Quest, ADefeatEndsTheRunAndAddsItToTheRecords) {
    InPlay.run.defeated[0] = 3;
    InPlay.hero.health = 0;
    InPlay.run.endCause = EndCauses::Spikes;
    TheBoard().Refresh();
    ASSERT_EQ(Progress.recordsNormal.Count(), 1);
    EXPECT_EQ(RunRecord::Parse(Progress.recordsNormal[0])->score, 30);
    EXPECT_FALSE(KeptGames::HasAny({Modes::Quest}));
    play.Frames(400);
    Tap(play, "EndRecordsButton", 70);
    play.Do("tap 480 162\nwait 30"); // the best run
    EXPECT_TRUE(Panels::AnyOpen());
}

// A damaged file can hold a number for which there is no picture.
TEST_F(Quest, AMonsterWithAnImpossibleStrengthIsStillShown) {
    const GridPoint cell = InPlay.monsters[0].cell;
    InPlay.monsters[0].drawn.world = 9;
    InPlay.monsters[0].drawn.grade = 0;
    ASSERT_TRUE(TheBoard().exit.Keep());
    RestartProgram();
    OpenBoard(QuestRules, BoardStart::AsLeft);
    play.Frames(70);
    EXPECT_TRUE(TheBoard().figures.Of(*InPlay.MonsterAt(cell)).body);
}

TEST_F(Quest, ADamagedRunIsReportedAndNotReplaced) {
    InPlay.hero.coins = 3;
    ASSERT_TRUE(TheBoard().exit.Keep());
    play.Open("MainMenu");
    Files::Replace(play.DataFolder() + "/quest.board", "garbage");
    OpenBoard(QuestRules, BoardStart::AsLeft);
    play.Frames(70);
    EXPECT_EQ(InPlay.hero.coins, 0) << "the board starts again from its beginning";

    play.Open("MainMenu");
    for (const char* file : {"/quest.board", "/quest-start.board"})
        Files::Replace(play.DataFolder() + file, "garbage");
    OpenBoard(QuestRules, BoardStart::AsLeft);
    play.Frames(30);
    EXPECT_FALSE(Board::Instance);
    EXPECT_TRUE(play.Object("SaveNotice"));
    EXPECT_FALSE(KeptGames::HasAny({Modes::Quest}));
}

TEST(RunRecords, TheScoreCountsMonstersSkillsAndDamage) {
    InPlay.run.defeated = {2, 0, 0, 0, 0, 1, 0, 0, 0, 0}; // 10 points each, and 50
    InPlay.run.skillsUsed = {1, 1, 1};                    // 30, 50, 75
    InPlay.run.actionsUsed = 2;                           // 10 each
    InPlay.run.damageDealt = 100;
    for (const auto& [taken, score] : {std::pair{0, 345}, {40, 305}, {400, 0}}) {
        InPlay.run.damageTaken = taken;
        EXPECT_EQ(RunRecords::OfThisRun(InPlay, false).score, score);
    }
}

TEST(RunRecords, KeepTheFifteenBestRuns) {
    for (const int score : {50, 10, 50, 70, 20}) {
        RunRecord run;
        run.name = "Who_ever" + std::to_string(Progress.recordsNormal.Count());
        run.score = score;
        RunRecords::File(run, Progress.recordsNormal);
    }
    std::vector<int> scores;
    for (const std::string& text : Progress.recordsNormal) scores.push_back(RunRecord::Parse(text)->score);
    EXPECT_EQ(scores, (std::vector<int>{70, 50, 50, 20, 10}));
    RunRecord run;
    for (auto [score, place] : {std::pair{50, 2}, {10, 7}}) {
        run.score = score;
        EXPECT_EQ(RunRecords::File(run, Progress.recordsNormal), place)
            << "before runs with the same score, but never before the last run";
    }
    run.score = 30;
    for (int i = 0; i < 7; ++i) RunRecords::File(run, Progress.recordsNormal);
    run.score = 5;
    EXPECT_EQ(RunRecords::File(run, Progress.recordsNormal), 15);
    run.score = 30;
    EXPECT_EQ(RunRecords::File(run, Progress.recordsNormal), 5);
    EXPECT_EQ(Progress.recordsNormal.Count(), 15);
    run.score = 10;
    EXPECT_EQ(RunRecords::File(run, Progress.recordsNormal), 0);
}

} // namespace
