#include "screens/maps/level_launcher.h"

#include "board/board_exit.h"
#include "data/state/game_state.h"
#include "engine/base/text.h"
#include "engine/objects/scene.h"
#include "save/progress_store.h"

namespace {

struct Course {
    const RuleSet& rules;
    const char* scene;
};

Course CourseOf(int course) {
    return course == 0 ? Course{PuzzleRules, "PuzzleBoard"} : Course{JourneyRules, "JourneyBoard"};
}

void Start(int course, int level, bool resumes) {
    const auto& [rules, scene] = CourseOf(course);
    LevelLauncher::ChooseBoard(rules);
    GameState.LevelRecordName = "level-" + ToText(level);
    GameState.CourseLevel = level;
    BoardExit::HandOverLevel(rules);
    GameState.*rules.ResumeRequested = resumes;
    GameState.Boards[rules.Mode].SaveExists = resumes;
    GameState.LevelsLastPlayed[course] = level;
    LoadScene(scene);
}

} // namespace

namespace LevelLauncher {

void ChooseBoard(const RuleSet& rules) {
    GameState.PlayModeText = PlayModes::Course;
    GameState.BoardKind = rules.BoardKind;
    GameState.Mode = rules.Mode;
}

void Launch(int course, int level) {
    Start(course, level, false);
    ProgressStore::SaveProgress(); // which level was played last
}

void ResumeLast(int course) {
    Start(course, LastPlayed(course), true);
}

bool IsResumable(int course) {
    return GameState.Boards[CourseOf(course).rules.Mode].SaveExists;
}

int LastPlayed(int course) {
    const int last = GameState.LevelsLastPlayed[course];
    return last != 0 ? last : GameState.LevelsReached[course];
}

} // namespace LevelLauncher
