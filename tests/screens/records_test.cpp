#include "board/board.h"
#include "data/state/in_play.h"
#include "data/state/player_progress.h"
#include "rules/run/run_record.h"
#include "save/kept_games.h"
#include "taps.h"

namespace {

// Each learned skill is shown with its picture and name.
TEST(RecordList, TheCardOfARunShowsTheLearnedSkills) {
    Play play("MainMenu");
    RunRecord run;
    run.heroClass = "Mage";
    run.name = "Aiko";
    run.heroNumber = 3;
    run.skillTree = 2;
    run.worn = {4, 20, 37};
    for (const int steps : {3, 1, 0}) {
        run.stepsOnPath = steps;
        RunRecords::File(run, Progress.recordsNormal);
    }
    play.Open("RecordList");
    play.Frames(30);
    const auto learned = [&] {
        std::string names;
        const Transform& signs = play.Object("RunLearned")->transform;
        for (int i = 0; i < signs.ChildCount(); ++i)
            names += signs.Child(i)->FindChild("Title")->GetComponent<KitTextLabel>()->GetText() + ". ";
        return names;
    };
    Tap(play, "Row1");
    EXPECT_EQ(learned(), "Path of wrath. Sharp mind. Revenge. ");
    Tap(play, "SheetNext");
    EXPECT_EQ(learned(), "Path of wrath. ");
    Tap(play, "SheetNext");
    EXPECT_EQ(learned(), "");
}

TEST(RecordList, ShowsNamesInCapitalsAndFinishedRunsInRed) {
    Play play("MainMenu");
    RunRecord run;
    run.name = "J\u00fcrgen \u017bak";
    run.damageDealt = 10; // the first on the list
    run.finished = true;
    RunRecords::File(run, Progress.recordsNormal);
    run.damageDealt = 0;
    run.finished = false;
    RunRecords::File(run, Progress.recordsNormal);
    play.Open("RecordList");
    play.Frames(30);
    const auto part = [&](const char* row, const char* name) {
        return play.Object(row)->transform.FindChild(name)->GetComponent<KitTextLabel>();
    };
    EXPECT_EQ(part("Row1", "Name")->GetText(), "J\u00dcRGEN \u017bAK");
    EXPECT_NE(part("Row1", "End")->GetColor(), Color::White);
    EXPECT_EQ(part("Row2", "End")->GetColor(), Color::White);
}

// The unfinished run is deleted only when the new hero has a name.
TEST(RecordList, CanStartANewRun) {
    Play play("MainMenu");
    Progress.questOpen = true;
    play.Open("RecordList");
    Tap(play, "StartRunButton", 90);
    play.Do("key Return\nwait 70"); // confirms the name of the hero
    ASSERT_EQ(CurrentScene(), "QuestBoard");
    InPlay.hero.coins = 77;
    Board::Instance->exit.Keep();
    for (const char* answer : {"StartNo", "StartYes"}) {
        play.Open("RecordList");
        play.Frames(30);
        Tap(play, "StartRunButton");
        Tap(play, answer, 90);
        EXPECT_EQ(KeptGames::Find({Modes::Quest})->game.hero.coins, 77);
    }
    Tap(play, "NameButton1", 90); // goes back before the hero has a name
    EXPECT_EQ(KeptGames::Find({Modes::Quest})->game.hero.coins, 77);
}

// The list that is shown doesn't decide how hard the new run is.
TEST(RecordList, TheButtonTellsThatTheNewRunIsHard) {
    Play play("MainMenu");
    Progress.questOpen = Progress.hardCourseOpen = true;
    for (const bool hard : {false, true}) {
        Progress.chosen.hard = hard;
        play.Open("RecordList");
        play.Frames(30);
        Tap(play, hard ? "NormalTab" : "HardTab");
        const Transform& button = play.Object("StartRunButton")->transform;
        EXPECT_EQ(button.FindChild("Text")->GetComponent<KitTextLabel>()->GetText(),
                  hard ? "Set out (hard)" : "Set out");
        Tap(play, "StartRunButton", 90);
        EXPECT_EQ(InPlay.hard, hard);
    }
}

} // namespace
