// Showing a turn must not change the state of the game: it is the same right after the press and after all
// animations.
#include "board/board.h"
#include "board/drawn_level.h"
#include "data/levels/level_text.h"
#include "data/state/game_state.h"
#include "engine/base/text.h"
#include "play.h"
#include "ui/panels.h"

#include <gtest/gtest.h>

namespace {

// All values of the game, except the view and the list of boards on the disk.
std::string Now() {
    std::string text = LevelTextOf(InPlay);
    for (const std::string& line : Split(GameState.Describe(), '\n')) {
        if (!line.starts_with("look.") && !line.starts_with("progress.boardsOver")) text += "\n" + line;
    }
    return text;
}

class TurnIsSeen : public testing::TestWithParam<const char*> {};

TEST_P(TurnIsSeen, TheStateStaysTheSame) {
    Play play("");
    const struct {
        const char *what, *thing;
    } cases[] = {{"floor", ""},
                 {"a key", "item_12_0_0"},
                 {"spikes", "item_9_0_0"},
                 {"poison", "item_10_0_0"},
                 {"a fire", "item_33_0_0"},
                 {"a portal", "item_17_0_0"},
                 {"a locked door", "item_11_0_0"},
                 {"the school", "item_6_0_0"},
                 {"somebody to talk to", "item_28_1_0"},
                 {"a monster", "mon_4_3_0"}};
    for (const auto& each : cases) {
        SCOPED_TRACE(each.what);
        GameState = {};
        Progress.firstVisits = List<bool>(4);
        OpenDrawnLevel({"........", "@..x...P", ".......b"},
                       {{'x', each.thing}, {'P', "item_18_0_0"}, {'b', "mon_0_9_0"}});
        play.Open(GetParam());
        play.Do("wait 65\nuncover");
        InPlay.hero.health = 200;
        InPlay.hero.healthMax = InPlay.hero.ownHealth = 300;
        InPlay.hero.poisonDoses = InPlay.hero.poisonStrength = 2;
        InPlay.hero.poisonTurns = 2;
        InPlay.hero.burnTurns = 1;
        Board::Instance->Refresh();
        Board::Instance->ActOnTap({4, 2});
        const std::string after = Now();
        play.Frames(60); // dice may still be rolling
        EXPECT_EQ(Now(), after);
        Panels::CloseAll();
    }
}
INSTANTIATE_TEST_SUITE_P(Boards, TurnIsSeen, testing::Values("PuzzleBoard", "JourneyBoard"));

} // namespace
