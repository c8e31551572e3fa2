#include "board/open_board.h"

#include "data/levels/level_text.h"
#include "data/state/board_to_open.h"
#include "data/state/in_play.h"
#include "data/state/player_progress.h"
#include "data/state/visited_board.h"
#include "data/tables/account_limits.h"
#include "engine/objects/scene.h"
#include "save/game_data.h"
#include "save/kept_games.h"
#include "ui/save_notice.h"

static void Choose(const RuleSet& rules) {
    InPlay.mode = rules.mode;
}

// Reports that the saved run can't be opened. If its file is damaged or gone, the run is over; no new one
// begins automatically.
static void TellOfLostRun() {
    const bool isGone = !KeptGames::HasAny(WhichGame::Present());
    SaveNotice::Announce(
        isGone ? "Your last run can no longer be opened" : "Your last run can't be opened right now",
        isGone ? "Its file is damaged or gone. You can start a new one." : "The game can't open its file.");
    LoadScene("MainMenu");
}

void PlayAsChosen(const RuleSet& rules, const char* origin) {
    Choose(rules);
    ToOpen.origin = origin;
    TakeChosenHero();
}

void TakeChosenHero() {
    const MenuChoice& chosen = Progress.chosen;
    InPlay.hero.heroClass = chosen.heroClass;
    InPlay.hero.figure = chosen.FigureOf(chosen.heroClass);
    InPlay.hard = chosen.hard;
}

static bool MayOpen(const RuleSet& rules) {
    const bool isNumbered = ToOpen.origin == PlayModes::Course && rules.ending == BoardEnd::EndPanel;
    return MayPlay(CourseInPlay(), isNumbered ? InPlay.courseLevel : 1);
}

void OpenBoard(const RuleSet& rules, BoardStart start) {
    Choose(rules);
    if (!MayOpen(rules)) return LoadScene("MainMenu"); // no button leads here
    if (start >= BoardStart::AsLeft && rules.ending == BoardEnd::ExitPortal &&
        !KeptGames::Find(WhichGame::Present(), start))
        return TellOfLostRun();
    ToOpen.start = start;
    LoadScene(rules.scene);
}

void HandOverLevel(const RuleSet& rules) {
    Choose(rules);
    const std::string& mode = ToOpen.origin;
    ToOpen.levelText = mode == PlayModes::Course ? GameData::BundledLevel(rules.mode, ToOpen.recordName)
                       : mode == PlayModes::SavedList
                           ? Progress.savedLevels[rules.savedList][Visiting.placeInList].text
                           : GameData::LevelRecord(ToOpen.recordName);
    OpenLevel(InPlay, ToOpen.levelText);
}

void BeginLevel(const RuleSet& rules) {
    HandOverLevel(rules);
    KeptGames::UpdateFiles(GameEvent::Ends);
    OpenBoard(rules, BoardStart::NewRun);
}

void GoOnOrBegin(const RuleSet& rules) {
    if (!KeptGames::Find(WhichGame::Present())) return BeginLevel(rules);
    HandOverLevel(rules);
    OpenBoard(rules, BoardStart::AsLeft);
}
