// The 31 levels of the puzzle course: that nothing needed is locked away, and that they can be won.
#include "data/levels/level_text.h"
#include "data/state/cell.h"
#include "data/state/game_state.h"
#include "engine/base/files.h"
#include "engine/base/text.h"
#include "levels/auto_player.h"
#include "levels/board_hands.h"
#include "levels/level_filler.h"
#include "levels/level_walk.h"
#include "levels/paper_board.h"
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
        InPlay.mode = 1;
    }
};

TEST_P(PuzzleCourse, NothingIsLockedAway) {
    OpenLevel(InPlay, TextOf(GetParam()));
    ExpectNothingLockedAway(GetParam() == 5); // which teaches to break walls
}

TEST_P(PuzzleCourse, IsWhatItsDrawingSays) {
    const std::string text = TextOf(GetParam());
    const LevelDrawing drawing =
        LevelDrawing::Read(Files::Read(PROJECT_FOLDER "/tools/levels/puzzle/" + ToText(GetParam()) + ".txt"));
    EXPECT_TRUE(Filled(drawing).LevelText() == text)
        << "run ninja -C build/play levels && build/play/levels write " << GetParam();
    OpenLevel(InPlay, text);
    InPlay.worldInPlay = InPlay.world;
    EXPECT_TRUE(LevelTextOf(InPlay) == text) << "it reads back as another level";
}

TEST_P(PuzzleCourse, IsWonByAPlayerWhoThinks) {
    const int level = GetParam();
    const std::string text = TextOf(level);
    for (std::uint64_t attempt = 1; attempt <= 100; ++attempt) {
        RandomSource random(attempt);
        PaperBoard board(text);
        if (AutoPlayer(board, PlayStyle::Sensible(random), attempt).Play()) return;
    }
    ADD_FAILURE() << "nobody wins it";
}

// On paper nobody presses anything; here he has mouse, keys and finger.
TEST_P(PuzzleCourse, IsWonOnTheBoard) {
    const int level = GetParam();
    if (level % Amount(3, 1) != 0) GTEST_SKIP() << "only with --long";
    Play play("");
    Progress.firstVisits = {false, false, false, false}; // no guide
    for (std::uint64_t attempt = 1; attempt <= 5; ++attempt) {
        ToOpen.levelText = GameData::BundledLevel(InPlay.mode, "level-" + ToText(level));
        play.Open("PuzzleBoard");
        BoardHands hands(play, static_cast<Device>(level / 3 % 3));
        RandomSource random(attempt);
        if (AutoPlayer(hands, PlayStyle::Sensible(random), attempt).Play()) return;
    }
    ADD_FAILURE() << "nobody wins it";
}

INSTANTIATE_TEST_SUITE_P(Levels, PuzzleCourse, testing::Range(1, levelCount + 1));

} // namespace
