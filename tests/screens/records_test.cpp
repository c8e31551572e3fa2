#include "data/state/player_progress.h"
#include "rules/run/run_record.h"
#include "taps.h"

namespace {

// What he had learned stands on the sheet of a run, each with its sign and its name.
TEST(RecordList, TellsWhatAHeroHadLearned) {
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

} // namespace
