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

TEST(SaveNotice, TellsOfAFullDiskAndTriesAgain) {
    Play play("MainMenu");
    play.ExpectFailures();
    Log::SetQuiet(true);
    Progress.levelsReached[Courses::Puzzles] = 7;
    {
        FullDisk disk(100);
        EXPECT_FALSE(ProgressStore::SaveProgress());
        play.Open("PuzzleMap");
        play.Frames(700); // it has tried again
        EXPECT_TRUE(play.Object("SaveNotice"));
    }
    play.Frames(700);
    EXPECT_FALSE(FindObject("SaveNotice"));
    Progress.levelsReached[Courses::Puzzles] = 1;
    EXPECT_TRUE(ProgressStore::LoadProgress());
    EXPECT_EQ(Progress.levelsReached[Courses::Puzzles], 7);
    Log::SetQuiet(false);
}

// Saving fails in the very frame in which an older notice goes. Nobody would try again without a new one.
TEST(SaveNotice, FollowsAnOlderOneAtOnce) {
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

// He made room and closed the game before it had tried again.
TEST_F(SaveFolderTest, WhatWaitsForRoomIsSavedAtTheEnd) {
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
    GameState = {};
}

// He saved on a full disk and played on; when there is room again, his save is there as it was.
TEST(SaveNotice, ABoardIsTriedAgainToo) {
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
    EXPECT_FALSE(GuardedFiles::Exists("journey.board")) << "one that is over needs no other try";
    Log::SetQuiet(false);
}

// The next board offers no save of the one before, though its file can't go yet.
TEST(SaveNotice, ABoardThatIsOverStaysForgotten) {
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
        EXPECT_TRUE(hasFile()) << "the old progress needs it";
    }
    play.Frames(700);
    EXPECT_FALSE(hasFile());
    Log::SetQuiet(false);
}

} // namespace
