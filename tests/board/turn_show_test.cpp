// Showing a turn must not change the state of the game: it is the same right after the press and after all
// animations.
#include "board/board.h"
#include "board/drawn_level.h"
#include "data/levels/level_text.h"
#include "data/state/game_state.h"
#include "engine/base/text.h"
#include "play.h"
#include "rules/turn/turn_events.h"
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
    } cases[] = {{"floor", "-"},
                 {"a key", "key-1"},
                 {"spikes", "spike-trap"},
                 {"poison", "poison-trap"},
                 {"a fire", "fire-source"},
                 {"a portal", "portal-1"},
                 {"a locked door", "door-1"},
                 {"the school", "skill-shop"},
                 {"somebody to talk to", "talker-a 1"},
                 {"a monster", "snake 3"}};
    for (const auto& each : cases) {
        SCOPED_TRACE(each.what);
        GameState = {};
        Progress.firstVisits = List<bool>(4);
        OpenDrawnLevel({"........", "@..x...P", ".......b"},
                       {{'x', each.thing}, {'P', "portal-2"}, {'b', "blob 9"}});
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

TEST_P(TurnIsSeen, AnEventThatTheBoardCannotShowIsReported) {
    Play play("");
    play.ExpectFailures();
    OpenDrawnLevel({"@.b"}, {{'b', "blob 9"}});
    play.Open(GetParam());
    const bool hasDice = Board::Instance->rules.diceFights;
    Turn turn;
    turn.Add(hasDice ? TurnEvent(PlainTurn()) : TurnEvent(ThrowDue()));
    Board::Instance->show.Begin(turn);
    EXPECT_EQ(Log::FailureCount(), 1);
}
INSTANTIATE_TEST_SUITE_P(Boards, TurnIsSeen, testing::Values("PuzzleBoard", "JourneyBoard"));

} // namespace
