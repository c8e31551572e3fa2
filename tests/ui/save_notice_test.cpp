#include "data/state/board_to_open.h"
#include "data/state/game_state.h"
#include "data/state/in_play.h"
#include "data/state/player_progress.h"
#include "play.h"
#include "save/guarded_files.h"
#include "save/kept.h"
#include "save/progress_store.h"
#include "save/save_folder.h"
#include "ui/kit_button.h"
#include "ui/save_notice.h"

namespace {

TEST(SaveNotice, AppearsWhenTheDiskIsFullAndSavingIsRepeated) {
    Play play("MainMenu");
    play.ExpectFailures();
    Log::SetQuiet(true);
    Progress.levelsReached[Courses::Puzzles] = 7;
    {
        FullDisk disk(100);
        EXPECT_FALSE(ProgressStore::SaveProgress());
        play.Open("PuzzleMap");
        play.Frames(700); // enough time for another try
        EXPECT_TRUE(play.Object("SaveNotice"));
    }
    play.Frames(700);
    EXPECT_FALSE(FindObject("SaveNotice"));
    Progress.levelsReached[Courses::Puzzles] = 1;
    EXPECT_TRUE(ProgressStore::LoadProgress());
    EXPECT_EQ(Progress.levelsReached[Courses::Puzzles], 7);
    Log::SetQuiet(false);
}

// Saving fails in the same frame in which an older notice disappears. Saving is repeated only while a notice
// is shown.
TEST(SaveNotice, ANewOneFollowsAnOldOneAtOnce) {
    Play play("MainMenu");
    const auto isThere = [] { return static_cast<bool>(FindObject("SaveNotice")); };
    int frames = 0;
    for (SaveNotice::Announce("An older notice", ""); isThere(); ++frames) play.Frames(1);
    SaveNotice::Announce("An older notice", "");
    play.Frames(frames - 1);
    ASSERT_TRUE(isThere());
    play.ExpectFailures();
    Log::SetQuiet(true);
    Progress.levelsReached[0] = 7;
    FindComponent<KitButton>()->After(0, [] {
        const FullDisk disk(100);
        EXPECT_FALSE(ProgressStore::SaveProgress());
    });
    play.Frames(1);
    EXPECT_TRUE(isThere());
    Log::SetQuiet(false);
}

// The player deletes other files and closes the game before it has tried to save again.
TEST_F(SaveFolderTest, UnsavedDataIsSavedWhenTheProgramEnds) {
    AppOptions options;
    options.data = folder;
    {
        Play play("MainMenu", options);
        play.ExpectFailures();
        Progress.levelsReached[Courses::Puzzles] = 7;
        const FullDisk disk(100);
        EXPECT_FALSE(ProgressStore::SaveProgress());
    }
    GameState = {};
    EXPECT_TRUE(ProgressStore::LoadProgress());
    EXPECT_EQ(Progress.levelsReached[Courses::Puzzles], 7);
}

// The player saves on a full disk and goes on. When there is room again, the state at his save must be
// written.
TEST(SaveNotice, SavingABoardIsRepeatedToo) {
    Play play("MainMenu");
    play.ExpectFailures();
    Log::SetQuiet(true);
    ToOpen.origin = PlayModes::Course;
    InPlay.hero.coins = 5;
    {
        FullDisk disk(100);
        EXPECT_FALSE(KeepBoard(Modes::Journey));
        InPlay.hero.coins = 6;
    }
    play.Frames(700);
    EXPECT_FALSE(FindObject("SaveNotice"));
    EXPECT_TRUE(KeptGames::HasAny({Modes::Journey}));
    ASSERT_TRUE(TakeUpBoard(Modes::Journey));
    EXPECT_EQ(InPlay.hero.coins, 5);
    KeepBoard(Modes::Journey, GameEvent::Ends);
    FullDisk disk(100);
    EXPECT_FALSE(KeepBoard(Modes::Journey));
    EXPECT_TRUE(KeptGames::Has({Modes::Journey}, BoardStart::AsLeft));
    KeepBoard(Modes::Journey, GameEvent::Ends);
    EXPECT_FALSE(GuardedFiles::Exists("journey.board")) << "a finished board is not written again";
    Log::SetQuiet(false);
}

// The old file can't be deleted yet, but the next board must not offer it as a save.
TEST(SaveNotice, AFinishedBoardIsNotOfferedAgain) {
    Play play("MainMenu");
    play.ExpectFailures();
    Log::SetQuiet(true);
    ToOpen.origin = PlayModes::Course;
    const auto hasFile = [&] { return Files::ListFiles(play.DataFolder()).Contains("journey-saved.board"); };
    ASSERT_TRUE(KeepBoard(Modes::Journey, GameEvent::Saves));
    {
        FullDisk disk(100);
        KeepBoard(Modes::Journey, GameEvent::Ends);
        EXPECT_FALSE(KeptGames::Has({Modes::Journey}, BoardStart::LastSave));
        EXPECT_FALSE(TakeUpBoard(Modes::Journey, BoardStart::LastSave));
        EXPECT_TRUE(hasFile()) << "the file stays until the new progress is saved";
    }
    play.Frames(700);
    EXPECT_FALSE(hasFile());
    Log::SetQuiet(false);
}

} // namespace
