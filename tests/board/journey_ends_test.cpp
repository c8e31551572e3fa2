// A board of the journey from the first step to its end, as a player goes through it: with the mouse, the
// keys or a finger.
#include "board/dice_hands.h"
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
        GameState.Mode = JourneyRules.Mode;
        GameState.FirstVisitFlags = List<bool>(4);
        GameState.PhysicsThrowOn = GetParam() == Device::Mouse;
        GameState.LevelRecordName = "level-1";
        GameData::LoadBundledLevel("level-1");
        play.Open("JourneyBoard");
    }
    Play play{""};
};

TEST_P(JourneyEnds, IsWon) {
    for (std::uint64_t attempt = 1; attempt <= 5; ++attempt) {
        Open();
        DiceHands hands(play, GetParam());
        if (!AutoPlayer(hands, PlayStyle(), attempt).Play()) continue;
        play.Frames(400);
        EXPECT_TRUE(Panels::AnyOpen()) << "the menu leads on";
        EXPECT_EQ(GameState.LevelsReached[1], 2);
        play.Do("key Return\nwait 100");
        EXPECT_EQ(GameState.CourseLevel, 2);
        return;
    }
    ADD_FAILURE() << "nobody wins it";
}

TEST_P(JourneyEnds, IsLost) {
    Open();
    const GridPoint start = GameState.HeroCell;
    GameState.Health = GameState.HealthMax = 2;
    DiceHands hands(play, GetParam());
    AutoPlayer(hands, {.boldness = 1, .patience = 0, .counts = false}, 1).Play();
    ASSERT_LE(GameState.Health, 0);
    play.Frames(400);
    ASSERT_TRUE(Panels::AnyOpen()) << "the menu offers another try";
    play.Do("key Return\nwait 100");
    EXPECT_FALSE(Panels::AnyOpen());
    EXPECT_EQ(GameState.HeroCell, start);
    EXPECT_GT(GameState.HealthMax, 2);
    EXPECT_EQ(GameState.Health, GameState.HealthMax);
}

INSTANTIATE_TEST_SUITE_P(Devices, JourneyEnds, testing::Values(Device::Mouse, Device::Keys, Device::Finger));

} // namespace
