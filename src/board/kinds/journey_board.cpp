#include "board/kinds/journey_board.h"

#include "audio/audio_kit.h"
#include "board/journey_bag.h"
#include "board/level_launcher.h"
#include "board/view/board_view.h"
#include "data/state/board_to_open.h"
#include "data/state/in_play.h"
#include "data/state/player_progress.h"
#include "data/tables/account_limits.h"
#include "engine/base/text.h"
#include "engine/objects/class_table.h"
#include "engine/objects/prefab.h"
#include "engine/program/app.h"
#include "hud/panel/status_panel.h"
#include "ui/panels.h"
#include "ui/scene_parts.h"

COMPONENT(JourneyBoard)
    .inherits<DiceBoard>()
    .message("LeaveToLevels", &JourneyBoard::LeaveToLevels)
    .message("ChooseDiceForNextLevel", &JourneyBoard::ChooseDiceForNextLevel)
    .order(Order::Board);

// On each board the player has to find out again what flasks and scrolls do.
void JourneyBoard::LoadBoard() {
    DiceBoard::LoadBoard();
    if (IsFresh() || !ToOpen.startBag) ToOpen.startBag = BagAtStart();
    if (!IsFresh()) return;
    InPlay.run.knownFlasks = Run().knownFlasks;
    InPlay.run.knownScrolls = Run().knownScrolls;
}

void JourneyBoard::Start() {
    DiceBoard::Start();
    if (Panels::AnyOpen() || !IsFresh() || ToOpen.origin != PlayModes::Course) return;
    const int level = InPlay.courseLevel;
    if (JourneyWorld(level) > JourneyWorld(level - 1))
        StatusPanel::Instance->TellNews("hud/new-world-notice");
    Introduce();
}

// No introduction for players who have come this far on the hard course. For level 3 that would be true of
// everybody, so there the normal course counts.
void JourneyBoard::Introduce() {
    const int level = InPlay.courseLevel;
    if (InPlay.hard) return;
    if (level == 3 ? Progress.levelsReached[Courses::Journey] > level
                   : Progress.levelsReached[Courses::HardJourney] >= level - 2)
        return;
    const auto page = Resources::Load<Prefab>("panels/introduction-" + ToText(level));
    if (!page) return;
    caption->Hide();
    // The page covers the half of the board where the hero isn't, so that he and the open cells stay in
    // sight.
    Panels::Open({.pages = {page},
                  .at = StatusPanel::Instance->overlayAnchor,
                  .place = {0, HeightOfHero() < 320 ? 146.0f : -146.0f, -2},
                  .closes = [this] { caption->Show(); }});
}

std::string JourneyBoard::BagAtStart() const {
    return ToOpen.origin == PlayModes::Course ? JourneyBag(InPlay) : std::string();
}

void JourneyBoard::KeepBag() {
    if (ToOpen.origin != PlayModes::Course) return;
    JourneyBag(InPlay) = TextOf(InPlay.hero.bag);
    Progress.savedBagIsOld = true;
}

void JourneyBoard::Win() {
    KeepBag();
    if (IsLastBoard() && MayPlay(Courses::HardJourney)) Progress.chosen.hard = true;
    DiceBoard::Win();
}

// Keeps the bag at once: the program may end before the player has chosen what comes next.
void JourneyBoard::TakeHeroAway() {
    KeepBag();
    DiceBoard::TakeHeroAway();
}

// The hero tries again with the bag that he brought. If the player leaves after a defeat, the finds are kept.
bool JourneyBoard::UpdateFiles(GameEvent event) {
    if (ToOpen.origin == PlayModes::Course) {
        const bool triesAgain = event == GameEvent::BeginsAgain && !IsWon();
        if (triesAgain) JourneyBag(InPlay) = *ToOpen.startBag;
        if (triesAgain || event == GameEvent::Saves || event == GameEvent::SavesAndLeaves)
            Progress.savedBagIsOld = false;
    }
    return DiceBoard::UpdateFiles(event);
}

void JourneyBoard::OpenNextLevel() {
    LevelLauncher::LaunchNext();
}

void JourneyBoard::ChooseDiceForNextLevel() {
    GoToDice(BoardStart::NewRun);
}

void JourneyBoard::LeaveToLevels() {
    AudioKit::Play("click");
    Show(exit.loadingPanel, true);
    LevelLauncher::OpenJourney();
}
