// Somebody who presses whatever comes to hand finds nothing that fails, locks up or piles up.
#include "board/board_play.h"
#include "engine/clock.h"
#include "engine/random.h"
#include "engine/world.h"
#include "save/game_data.h"
#include "ui/input_locks.h"

namespace {

class RandomPlayer : public BoardPlay, public testing::WithParamInterface<int> {
protected:
    void OpenLevel() {
        GameState = {};
        GameData::LoadBundledLevel("level-" + ToText(GetParam()));
        play.Open("Board1");
        play.Frames(65);
    }

    void Act() {
        static constexpr const char* keys[] = {"Left", "Right", "Up", "Down"};
        static constexpr const char* commands[] = {"1",  "2",  "3",    "4", "5", "6",
                                                   "F1", "F5", "Home", "A", "W"};
        const int what = random.Below(100);
        if (what < 50) {
            // Somewhere near, and mostly a second time.
            const int column = Clamp(GameState.HeroColumn + random.Range(-4, 5), 1, GameState.BoardWidth - 2);
            const int row = Clamp(GameState.HeroRow + random.Range(-4, 5), 1, GameState.BoardHeight - 2);
            Press(column, row);
            if (random.Below(4) > 0) Press(column, row);
        } else if (what < 80) {
            play.Do(std::string("key ") + keys[random.Below(4)]);
        } else if (what < 90) {
            play.Do(std::string("key ") + commands[random.Below(11)]);
        } else if (what < 95) {
            play.Do("tap " + ToText(random.Below(960)) + " " + ToText(random.Below(640)));
        } else {
            play.Do(random.Below(2) ? "wheel 1" : "wheel -1");
        }
        play.Frames(random.Below(12));
    }

    RandomSource random{17};
};

TEST_P(RandomPlayer, FindsNothingThatBreaks) {
    OpenLevel();
    const int objects = World::ObjectCount();
    const int frames = Amount(10'000, 100'000);
    int moves = 0;
    for (const int start = Time::FrameNumber(); Time::FrameNumber() < start + frames;) {
        const GridPoint before = Hero();
        Act();
        moves += !(Hero() == before);
        if (random.Below(10) == 0) GameState.PanelOpen = false; // closes what is open
        if (GameState.Health > 0 && CurrentScene() == "Board1") continue;
        OpenLevel();
    }
    EXPECT_GT(moves, frames / 200) << "the board was locked";
    play.Frames(300);
    EXPECT_LT(World::ObjectCount(), objects + 50);
}

INSTANTIATE_TEST_SUITE_P(Levels, RandomPlayer, testing::Values(1, 2, 3));

} // namespace
