#include "screens/maps/level_launcher.h"

#include "board/open_board.h"
#include "data/state/game_state.h"
#include "engine/base/text.h"

namespace {

const RuleSet& RulesOf(int course) {
    return course == 0 ? PuzzleRules : JourneyRules;
}

void Choose(int course, int level) {
    LevelLauncher::ChooseBoard(RulesOf(course));
    GameState.LevelRecordName = "level-" + ToText(level);
    GameState.CourseLevel = level;
    GameState.LevelsLastPlayed[course] = level;
}

} // namespace

namespace LevelLauncher {

void ChooseBoard(const RuleSet& rules) {
    GameState.PlayModeText = PlayModes::Course;
    GameState.BoardKind = rules.BoardKind;
    GameState.Mode = rules.Mode;
}

void Launch(int course, int level) {
    Choose(course, level);
    BeginLevel(RulesOf(course));
}

void ResumeLast(int course) {
    Choose(course, LastPlayed(course));
    HandOverLevel(RulesOf(course)); // for a saved board that cannot be read
    OpenBoard(RulesOf(course), BoardStart::AsLeft);
}

bool IsResumable(int course) {
    return GameState.Boards[RulesOf(course).Mode].SaveExists;
}

int LastPlayed(int course) {
    const int last = GameState.LevelsLastPlayed[course];
    return last != 0 ? last : GameState.LevelsReached[course];
}

} // namespace LevelLauncher
