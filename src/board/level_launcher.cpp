#include "board/level_launcher.h"

#include "board/journey_bag.h"
#include "board/open_board.h"
#include "data/state/game_state.h"
#include "data/state/stories_told.h"
#include "engine/base/text.h"
#include "engine/drawing/label.h"
#include "engine/objects/game_object.h"
#include "engine/objects/prefab.h"
#include "engine/objects/resources.h"
#include "engine/objects/scene.h"
#include "save/kept_game.h"
#include "ui/kit_button.h"
#include "ui/panels.h"
#include "ui/scene_parts.h"

namespace {

const RuleSet& RulesOf(int course) {
    return course == 0 ? PuzzleRules : JourneyRules;
}

void Choose(int course, int level) {
    LevelLauncher::ChooseBoard(RulesOf(course));
    ToOpen.recordName = "level-" + ToText(level);
    InPlay.courseLevel = level;
    Progress.levelsLastPlayed[course] = level;
}

int OtherWay(int course) { // of the journey
    return 3 - course;
}

bool HasStoryToTell(int course, int level) {
    return course != 0 && StoriesTold[course] < level && Resources::Load<TextAsset>("packs/" + ToText(level));
}

// Whoever leaves a board of the journey for another one keeps what he had found there, as after a win.
void TakeFindsAlong() {
    if (!Progress.boards[Modes::Journey].saveExists) return;
    if (const std::optional<Game> left = KeptGame(Modes::Journey)) JourneyBag(*left) = TextOf(left->hero.bag);
}

} // namespace

namespace LevelLauncher {

void ChooseBoard(const RuleSet& rules) {
    ToOpen.origin = PlayModes::Course;
    InPlay.mode = rules.mode;
}

int JourneyCourse() {
    return InPlay.hard ? 2 : 1;
}

void Launch(int course, int level) {
    Choose(course, level);
    if (HasStoryToTell(course, level))
        TellStory(level);
    else
        LaunchChosen(course);
}

void LaunchChosen(int course) {
    if (course != 0) TakeFindsAlong();
    BeginLevel(RulesOf(course));
}

void TellStory(int number) {
    ChooseBoard(JourneyRules);
    InPlay.courseLevel = number;
    LoadScene("JourneyStory");
}

void ResumeLast(int course) {
    if (course != 0 && !IsResumable(course)) course = OtherWay(course);
    Choose(course, LevelToResume(course));
    HandOverLevel(RulesOf(course)); // for a saved board that cannot be read
    OpenBoard(RulesOf(course), BoardStart::AsLeft);
}

bool Pick(int course, int level, const Ref<GameObject>& screen) {
    const bool waits = Progress.boards[RulesOf(course).mode].saveExists, waitsHere = IsResumable(course);
    const int last = waits ? LevelToResume(course) : 0;
    if (!waits || (waitsHere && level == last)) {
        waits ? ResumeLast(course) : Launch(course, level);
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
    name("WaitingButton", (waitsHere     ? "Continue board "
                           : course == 1 ? "Hard journey, board "
                                         : "Journey, board ") +
                              ToText(last));
    name("OtherButton", "Start board " + ToText(level));
    question->transform.FindChild("OtherButton")->GetComponent<KitButton>()->press = {screen, "LaunchLevel",
                                                                                      level};
    return false;
}

// Both courses of the journey share what is kept of a board.
bool IsResumable(int course) {
    const int kind = RulesOf(course).mode;
    if (!Progress.boards[kind].saveExists || course == 0) return Progress.boards[kind].saveExists;
    const std::optional<Game> kept = KeptGame(kind);
    return !kept || kept->hard == (course == 2);
}

int LevelToResume(int course) {
    const std::optional<Game> kept = KeptGame(RulesOf(course).mode);
    return kept && kept->courseLevel > 0 ? kept->courseLevel : LastPlayed(course);
}

int LastPlayed(int course) {
    const int last = Progress.levelsLastPlayed[course];
    return last != 0 ? last : Progress.levelsReached[course];
}

void OpenJourney() {
    const int course = JourneyCourse(), level = LastPlayed(course);
    const bool over = Progress.levelsReached[course] > Progress.boards[Modes::Journey].courseLevelCount;
    if (over && StoriesTold[course] < Ending) return TellStory(Ending);
    const int page = Player.restricted || level < 32 ? 1 : level < 63 ? 2 : level < 94 ? 3 : 4;
    LoadScene("JourneyMap" + ToText(page));
}

} // namespace LevelLauncher
