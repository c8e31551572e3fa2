// Plays a board of the journey from the first step to its end, with the mouse, the keys or a finger.
#include "board/dice_hands.h"
#include "data/state/game_state.h"
#include "data/tables/new_game.h"
#include "hud/panel/status_panel.h"
#include "levels/auto_player.h"
#include "save/game_data.h"

namespace {

class JourneyEnds : public testing::TestWithParam<Device> {
protected:
    void Open() {
        GameState = {};
        BeginNewGame();
        InPlay.mode = JourneyRules.mode;
        Progress.firstVisits = List<bool>(4);
        Settings.throwsDice = GetParam() == Device::Mouse;
        ToOpen.recordName = "level-1";
        ToOpen.levelText = GameData::BundledLevel(InPlay.mode, "level-1");
        play.Open("JourneyBoard");
    }
    Play play{""};
};

TEST_P(JourneyEnds, AWonBoardLeadsToTheNext) {
    for (std::uint64_t attempt = 1; attempt <= 5; ++attempt) {
        Open();
        DiceHands hands(play, GetParam());
        if (!AutoPlayer(hands, PlayStyle(), attempt).Play()) continue;
        play.Frames(400);
        EXPECT_TRUE(Panels::AnyOpen()) << "the menu of the won board opens";
        EXPECT_EQ(Progress.levelsReached[Courses::Journey], 2);
        for (int column = 0; column < InPlay.level.width; ++column) {
            for (int row = 0; row < InPlay.level.height; ++row)
                EXPECT_FALSE(Board::Instance->coverObjects[column][row])
                    << "all cells are uncovered at the end";
        }
        play.Do("key Return\nwait 100");
        EXPECT_EQ(InPlay.courseLevel, 2);
        return;
    }
    ADD_FAILURE() << "no attempt won the board";
}

TEST_P(JourneyEnds, ALostBoardOffersAnotherTry) {
    Open();
    const GridPoint start = InPlay.hero.cell;
    InPlay.hero.health = InPlay.hero.healthMax = InPlay.hero.ownHealth = 2;
    DiceHands hands(play, GetParam());
    AutoPlayer(hands, {.boldness = 1, .patience = 0, .counts = false}, 1).Play();
    ASSERT_LE(InPlay.hero.health, 0);
    play.Frames(400);
    ASSERT_TRUE(Panels::AnyOpen()) << "the menu offers another try";
    play.Do("key Return\nwait 100");
    EXPECT_FALSE(Panels::AnyOpen());
    EXPECT_EQ(InPlay.hero.cell, start);
    EXPECT_GT(InPlay.hero.healthMax, 2);
    EXPECT_EQ(InPlay.hero.health, InPlay.hero.healthMax);
}

INSTANTIATE_TEST_SUITE_P(Devices, JourneyEnds, testing::Values(Device::Mouse, Device::Keys, Device::Finger));

} // namespace
