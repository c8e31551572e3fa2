#include "board/open_board.h"

#include "data/levels/level_text.h"
#include "data/state/game_state.h"
#include "engine/objects/scene.h"
#include "save/game_data.h"
#include "save/progress_store.h"
#include "ui/save_notice.h"

static void Choose(const RuleSet& rules) {
    InPlay.mode = rules.mode;
}

// A run that can't be read any more is over, but nothing begins in its place unasked.
static void TellOfLostRun(int kind) {
    const bool isGone = !ProgressStore::HasBoardState(kind, BoardStart::AsLeft) &&
                        !ProgressStore::HasBoardState(kind, BoardStart::LastSave) &&
                        !ProgressStore::HasBoardState(kind, BoardStart::LevelStart);
    if (isGone && ToOpen.origin == PlayModes::Course) {
        Progress.boards[kind].saveExists = false;
        ProgressStore::SaveProgress();
    }
    SaveNotice::Tell(
        isGone ? "Your last run can no longer be opened" : "Your last run can't be opened right now",
        isGone ? "Its file is damaged or gone. You can start a new one." : "The game can't open its file.");
    LoadScene("MainMenu");
}

void OpenBoard(const RuleSet& rules, BoardStart start) {
    Choose(rules);
    if (start >= BoardStart::AsLeft && rules.ending == BoardEnd::ExitPortal &&
        !ProgressStore::CanGoOn(rules.mode, start))
        return TellOfLostRun(rules.mode);
    ToOpen.start = start;
    LoadScene(rules.scene);
}

void HandOverLevel(const RuleSet& rules) {
    Choose(rules);
    const std::string& mode = ToOpen.origin;
    if (mode == PlayModes::Course)
        GameData::LoadBundledLevel(ToOpen.recordName);
    else if (mode == PlayModes::SavedList)
        ToOpen.levelText = Progress.keptTexts[rules.savedList][Visiting.placeInList];
    else
        GameData::LoadLevelRecord(ToOpen.recordName);
    OpenLevel(InPlay, ToOpen.levelText);
}

void BeginLevel(const RuleSet& rules) {
    HandOverLevel(rules);
    ProgressStore::ForgetBoard(rules.mode);
    OpenBoard(rules, BoardStart::NewRun);
}

void GoOnOrBegin(const RuleSet& rules) {
    if (!ProgressStore::CanGoOn(rules.mode, BoardStart::AsLeft)) return BeginLevel(rules);
    HandOverLevel(rules);
    OpenBoard(rules, BoardStart::AsLeft);
}
