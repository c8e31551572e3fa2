// Presses at random on boards. Nothing may fail, block the player or use more and more memory.
#include "board/board_play.h"
#include "board/random_presses.h"
#include "data/levels/level_text.h"
#include "data/state/game_state.h"
#include "data/tables/new_game.h"
#include "engine/base/clock.h"
#include "save/game_data.h"
#include "ui/panels.h"

namespace {

// The parameters are a level and the size of its board. Puzzles are small; larger boards belong to the
// journey.
class RandomPlayer : public BoardPlay, public testing::WithParamInterface<std::pair<int, int>> {
protected:
    void OpenLevel() {
        GameState = {};
        BeginNewGame();
        ToOpen.recordName = Level();
        const bool small = GetParam().second == 1;
        ToOpen.levelText = GameData::BundledLevel(small ? Modes::Puzzle : Modes::Journey, Level());
        play.Open("PuzzleBoard");
        play.Frames(65);
        ASSERT_EQ(InPlay.level.sizeCode, GetParam().second);
    }

    static std::string Level() { return "level-" + ToText(GetParam().first); }

    void Act() {
        static constexpr const char* steps[] = {"Left", "Right", "Up", "Down"};
        static constexpr const char* keys[] = {"1",  "2",    "3", "4", "5",      "6",      "F1",
                                               "F5", "Home", "A", "W", "Escape", "Return", "-"};
        const int what = random.Below(100);
        if (Panels::AnyOpen() ? what < 60 : what < 4) {
            play.Do(TapOnAnyButton(random));
        } else if (what < 50) {
            // A cell near the hero, in most cases pressed twice.
            const int column = Clamp(InPlay.hero.cell.x + random.Range(-4, 5), 1, InPlay.level.width - 2);
            const int row = Clamp(InPlay.hero.cell.y + random.Range(-4, 5), 1, InPlay.level.height - 2);
            Press(column, row);
            if (random.Below(6) == 0) play.Frames(50); // an answer to a question counts only after a pause
            if (random.Below(4) > 0 && Board::Instance) Press(column, row);
        } else if (what < 80) {
            play.Do(std::string("key ") + steps[random.Below(std::size(steps))]);
        } else if (what < 90) {
            play.Do(std::string("key ") + keys[random.Below(std::size(keys))]);
        } else if (what < 94) {
            play.Do(TapAt({static_cast<float>(random.Below(960)), static_cast<float>(random.Below(640))}));
        } else if (what < 97) {
            PressWithTwoFingers();
        } else {
            play.Do(random.Below(2) ? "wheel 1" : "wheel -1");
        }
        play.Frames(random.Below(20) == 0 ? 30 : random.Below(12)); // a question takes no answer at once
    }

    void PressWithTwoFingers() {
        const auto both = [&](const char* what) {
            for (const char* finger : {"finger 1 ", "finger 2 "}) {
                play.Do(finger + std::string(what) + " " + ToText(random.Below(700)) + " " +
                        ToText(random.Range(60, 580)));
            }
        };
        both("press");
        for (int i = random.Below(5); i > 0; --i) both("move");
        play.Do("finger 1 release\nfinger 2 release");
    }

    // A text that is different after any action with an effect.
    std::string Situation() const {
        return CurrentScene() + " " + ToText(InPlay.hero.cell.x) + " " + ToText(InPlay.hero.cell.y) + " " +
               ToText(InPlay.hero.health) + " " + ToText(InPlay.foe.health) + " " + ToText(Panels::AnyOpen());
    }

    RandomSource random{17};
};

TEST_P(RandomPlayer, AlwaysHasSomethingLeftToDo) {
    constexpr int patience = 1500;
    const int start = Time::FrameNumber(), frames = Amount(10'000, 100'000);
    int changed = 0;
    std::string situation;
    Pile pile;
    OpenLevel();
    while (Time::FrameNumber() < start + frames) {
        Act();
        if (const std::string now = Situation(); now != situation) {
            situation = now;
            changed = Time::FrameNumber();
        }
        ASSERT_LT(Time::FrameNumber(), changed + patience)
            << "no input changes the board any more: " << situation;
        if (CurrentScene() == "PuzzleBoard" && ToOpen.recordName == Level()) continue;
        OpenLevel();
        if (!pile.IsWeighed() && Time::FrameNumber() > start + frames / 3) pile.Weigh();
    }
    OpenLevel();
    if (pile.IsWeighed()) pile.ExpectNoMore();
}

INSTANTIATE_TEST_SUITE_P(Boards, RandomPlayer,
                         testing::Values(std::pair{3, 1}, std::pair{10, 2}, std::pair{30, 3}));

} // namespace
