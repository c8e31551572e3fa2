// Checks the 31 levels of the puzzle course: everything needed can be reached, and each level can be won.
#include "data/levels/level_text.h"
#include "data/state/cell.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "engine/base/files.h"
#include "engine/base/text.h"
#include "levels/board_hands.h"
#include "levels/level_filler.h"
#include "levels/level_walk.h"
#include "levels/puzzle_search.h"
#include "levels/seasoned_player.h"
#include "project_folder.h"
#include "save/game_data.h"

#include <gtest/gtest.h>

namespace {

constexpr int levelCount = 31;

std::string TextOf(int level) {
    return Files::Read(PROJECT_FOLDER "/assets/levels/puzzle/level-" + ToText(level) + ".txt");
}

class PuzzleCourse : public testing::TestWithParam<int> {
protected:
    PuzzleCourse() {
        GameState = {};
        InPlay.mode = Modes::Puzzle;
    }
};

TEST_P(PuzzleCourse, EverythingNeededCanBeReached) {
    OpenLevel(InPlay, TextOf(GetParam()));
    ExpectNothingLockedAway(true, true, true);
}

TEST_P(PuzzleCourse, MatchesItsDrawing) {
    const std::string text = TextOf(GetParam());
    const LevelDrawing drawing =
        LevelDrawing::Read(Files::Read(PROJECT_FOLDER "/tools/levels/puzzle/" + ToText(GetParam()) + ".txt"));
    EXPECT_TRUE(Filled(drawing).LevelText() == text)
        << "run ninja -C build/play levels && build/play/levels write " << GetParam();
    OpenLevel(InPlay, text);
    InPlay.worldInPlay = InPlay.world;
    EXPECT_TRUE(LevelTextOf(InPlay) == text) << "the level is different after reading and writing it";
}

TEST_P(PuzzleCourse, CanBeWonWithEachHero) {
    const std::string text = TextOf(GetParam());
    for (int hero = 0; hero < HeroClasses; ++hero) {
        if (Amount(hero != (GetParam() - 1) % HeroClasses, false)) continue; // the others only with --long
        EXPECT_TRUE(FindWin(BeginPuzzle(text, hero))) << "cannot be won with hero " << hero;
    }
}

// Makes the moves that the search has found on the real board, with mouse, keys or finger.
TEST_P(PuzzleCourse, CanBeWonOnTheBoard) {
    const int level = GetParam();
    if (level % Amount(3, 1) != 0) GTEST_SKIP() << "only with --long";
    const std::optional<PuzzlePosition> won = FindWin(BeginPuzzle(TextOf(level), HeroKinds::Warrior));
    ASSERT_TRUE(won);
    Play play("");
    Progress.firstVisits = {false, false, false, false}; // no help opens automatically
    ToOpen.levelText = GameData::BundledLevel(InPlay.mode, "level-" + ToText(level));
    play.Open("PuzzleBoard");
    BoardHands hands(play, static_cast<Device>(level / 3 % 3));
    for (const PuzzleMove& move : won->moves) MakeMove(InPlay, hands, move);
    EXPECT_TRUE(hands.IsWon());
}

INSTANTIATE_TEST_SUITE_P(Levels, PuzzleCourse, testing::Range(1, levelCount + 1));

} // namespace
