#include "board/level_launcher.h"

#include "board/journey_bag.h"
#include "board/open_board.h"
#include "data/state/board_to_open.h"
#include "data/state/in_play.h"
#include "data/state/player_progress.h"
#include "data/tables/account_limits.h"
#include "engine/base/text.h"
#include "engine/drawing/label.h"
#include "engine/objects/game_object.h"
#include "engine/objects/prefab.h"
#include "engine/objects/resources.h"
#include "engine/objects/scene.h"
#include "save/kept_games.h"
#include "ui/kit_button.h"
#include "ui/panels.h"
#include "ui/scene_parts.h"

namespace {

const RuleSet& RulesOf(int course) {
    return course == Courses::Puzzles ? PuzzleRules : JourneyRules;
}

void Choose(int course, int level) {
    ToOpen.recordName = "level-" + ToText(level);
    InPlay.courseLevel = level;
    Progress.levelsLastPlayed[course] = level;
}

// Opens a level that the player has chosen on a map.
void Enter(int course, int level) {
    if (course != Courses::Puzzles) Progress.chosen.hard = course == Courses::HardJourney;
    PlayAsChosen(RulesOf(course));
    Choose(course, level);
}

int OtherJourneyCourse(int course) {
    return course == Courses::Journey ? Courses::HardJourney : Courses::Journey;
}

// If the player gives up a saved board of the journey for another one, the hero keeps the items he had there,
// as after a win.
void KeepFoundItems() {
    if (Progress.savedBagIsOld && !KeptGames::Has({Modes::Journey}, BoardStart::AsLeft)) return;
    if (const auto left = KeptGames::Find({Modes::Journey}))
        JourneyBag(left->game) = TextOf(left->game.hero.bag);
}

} // namespace

namespace LevelLauncher {

int JourneyCourse() {
    return CourseOf(Modes::Journey, Progress.chosen.hard);
}

static void TellOrLaunch() {
    if (InPlay.mode != Modes::Puzzle && Resources::Load<TextAsset>("packs/" + ToText(InPlay.courseLevel)))
        TellStory(InPlay.courseLevel);
    else
        LaunchTold();
}

void Launch(int course, int level) {
    Enter(course, level);
    TellOrLaunch();
}

void LaunchNext() {
    if (!MayPlayAs(InPlay.hero.heroClass)) TakeChosenHero(); // the account has become restricted
    Choose(CourseInPlay(), InPlay.courseLevel + 1);
    TellOrLaunch();
}

void LaunchTold() {
    if (InPlay.mode != Modes::Puzzle) KeepFoundItems();
    BeginLevel(InPlay.Rules());
}

void TellStory(int number) {
    InPlay.courseLevel = number;
    LoadScene("JourneyStory");
}

void ResumeLast(int course) {
    if (course != Courses::Puzzles && !IsResumable(course)) course = OtherJourneyCourse(course);
    Enter(course, LevelToResume(course));
    HandOverLevel(RulesOf(course)); // in case the saved board can't be read
    OpenBoard(RulesOf(course), BoardStart::AsLeft);
}

bool Pick(int course, int level, const Ref<GameObject>& screen) {
    if (!KeptGames::HasAny({RulesOf(course).mode})) {
        Launch(course, level);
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
    name("WaitingButton", (IsResumable(course)          ? "Continue board "
                           : course == Courses::Journey ? "Hard journey, board "
                                                        : "Journey, board ") +
                              ToText(LevelToResume(course)));
    name("OtherButton", "Start board " + ToText(level));
    question->transform.FindChild("OtherButton")->GetComponent<KitButton>()->press = {screen, "LaunchLevel",
                                                                                      level};
    return false;
}

// Both courses of the journey share one saved board.
bool IsResumable(int course) {
    const int kind = RulesOf(course).mode;
    if (!KeptGames::HasAny({kind})) return false;
    const auto kept = course == Courses::Puzzles ? std::nullopt : KeptGames::Find({kind});
    return !kept || kept->game.hard == (course == Courses::HardJourney);
}

int LevelToResume(int course) {
    const auto kept = KeptGames::Find({RulesOf(course).mode});
    return kept && kept->game.courseLevel > 0 ? kept->game.courseLevel : LastPlayed(course);
}

int LastPlayed(int course) {
    const int last = Progress.levelsLastPlayed[course];
    return last != 0 ? last : Progress.levelsReached[course];
}

void OpenJourney() {
    for (const int course : {Courses::Journey, Courses::HardJourney}) {
        if (Progress.levelsReached[course] < Ending || Progress.endingsTold[course - 1]) continue;
        if (!MayPlay(course, JourneyLevels)) continue;
        InPlay.hard = course == Courses::HardJourney;
        return TellStory(Ending);
    }
    const int last = std::min(LastPlayed(JourneyCourse()), LastLevel(JourneyCourse()));
    LoadScene("JourneyMap" + ToText(JourneyWorld(last)));
}

} // namespace LevelLauncher
