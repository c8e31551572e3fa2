#include "screens/maps/level_launcher.h"

#include "board/open_board.h"
#include "data/state/game_state.h"
#include "engine/base/text.h"
#include "engine/drawing/label.h"
#include "engine/objects/game_object.h"
#include "engine/objects/prefab.h"
#include "ui/kit_button.h"
#include "ui/panels.h"
#include "ui/scene_parts.h"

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

bool Pick(int course, int level, const Ref<GameObject>& screen) {
    const int last = LastPlayed(course);
    if (!IsResumable(course) || level == last) {
        IsResumable(course) ? ResumeLast(course) : Launch(course, level);
        return true;
    }
    const Ref<GameObject> question = Panels::Open({.pages = {Resources::Load<Prefab>("screens/board-waits")},
                                                   .at = screen,
                                                   .place = {480, 320, -40},
                                                   .buttonTarget = screen});
    const auto name = [&](const char* button, const std::string& words) {
        Write(
            question->transform.FindChild(button)->transform.FindChild("Text")->GetComponent<KitTextLabel>(),
            words);
    };
    name("WaitingButton", "Go on with level " + ToText(last));
    name("OtherButton", "Begin level " + ToText(level));
    question->transform.FindChild("OtherButton")->GetComponent<KitButton>()->press = {screen, "LaunchLevel",
                                                                                      level};
    return false;
}

bool IsResumable(int course) {
    return GameState.Boards[RulesOf(course).Mode].SaveExists;
}

int LastPlayed(int course) {
    const int last = GameState.LevelsLastPlayed[course];
    return last != 0 ? last : GameState.LevelsReached[course];
}

} // namespace LevelLauncher
