#include "data/state/game_state.h"
#include "play.h"
#include "save/progress_store.h"
#include "save/save_folder.h"

namespace {

TEST(SaveNotice, TellsOfAFullDiskAndTriesAgain) {
    Play play("MainMenu");
    play.ExpectFailures();
    Log::SetQuiet(true);
    GameState.LevelsReached[0] = 7;
    {
        FullDisk disk(100);
        EXPECT_FALSE(ProgressStore::SaveProgress());
        play.Open("PuzzleMap");
        play.Frames(700); // it has tried again
        EXPECT_TRUE(play.Object("SaveNotice"));
    }
    play.Frames(700);
    EXPECT_FALSE(FindObject("SaveNotice"));
    GameState.LevelsReached[0] = 1;
    EXPECT_TRUE(ProgressStore::LoadProgress());
    EXPECT_EQ(GameState.LevelsReached[0], 7);
    Log::SetQuiet(false);
}

} // namespace
