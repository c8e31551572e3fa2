#include "board/board_exit.h"

#include "audio/audio_kit.h"
#include "board/board.h"
#include "board/open_board.h"
#include "data/state/board_origin.h"
#include "data/state/board_to_open.h"
#include "data/state/in_play.h"
#include "engine/base/clock.h"
#include "engine/base/text.h"
#include "engine/objects/class_table.h"
#include "engine/objects/prefab.h"
#include "engine/objects/scene.h"
#include "engine/program/app.h"
#include "hud/panel/status_panel.h"
#include "save/progress_store.h"
#include "ui/input_locks.h"
#include "ui/panels.h"
#include "ui/scene_parts.h"

MODULE(BoardExit)
    .field("loadingPanel", &BoardExit::loadingPanel)
    .field("savesLabel", &BoardExit::savesLabel)
    .message("SaveInPlace", &BoardExit::SaveInPlace)
    .message("SaveAndLeave", &BoardExit::SaveAndLeave)
    .message("RestoreSaved", &BoardExit::RestoreSaved)
    .message("Leave", &BoardExit::Leave)
    .message("LeaveWithClick", &BoardExit::LeaveWithClick)
    .message("LeaveUnsaved", &BoardExit::LeaveUnsaved)
    .message("OpenEndDialog", &BoardExit::OpenEndDialog)
    .message("KeepAndOpenDialog", &BoardExit::KeepAndOpenDialog);

void BoardExit::GoTo(const std::string& scene) {
    Show(loadingPanel, true);
    LoadScene(scene);
}

bool BoardExit::Save(GameEvent event) {
    board.mover.Settle(); // the end of the move may end the board
    if (InPlay.hero.health <= 0) return false;
    if (event == GameEvent::Pauses) return board.UpdateFiles(event);
    const std::uint64_t before = std::exchange(ToOpen.safeState, KeptGames::StateOf(board.Kept()));
    const bool saved = board.UpdateFiles(event);
    if (!saved) ToOpen.safeState = before;
    return saved;
}

bool BoardExit::WouldLose() const {
    return KeptGames::StateOf(board.Kept()) != ToOpen.safeState;
}

void BoardExit::ShowSavesLeft() {
    Write(savesLabel, ToText(InPlay.savesLeft));
}

void BoardExit::SaveInPlace() {
    constexpr float pause = 1; // seconds
    const bool counted = board.rules.savesAreCounted;
    if (!board.MakesWayForPanel()) return;
    const bool isDoublePress = Time::Now() < nextSave && !WouldLose();
    const bool usedUp = counted && InPlay.savesLeft == 0 && !isDoublePress;
    if (usedUp || isDoublePress || InputLocks::PathLocked) {
        AudioKit::Play("refuse");
        if (usedUp) StatusPanel::Instance->ShowNotice("hud/saves-used-up-notice");
        return;
    }
    if (counted) --InPlay.savesLeft;
    if (!Save(GameEvent::Saves)) {
        if (counted) ++InPlay.savesLeft;
        AudioKit::Play("refuse");
        return;
    }
    nextSave = Time::Now() + pause;
    AudioKit::Play("click");
    ShowSavesLeft();
    StatusPanel::Instance->ShowSaveNotice();
}

bool BoardExit::Keep() {
    return Finish(GameEvent::Pauses);
}

// Saves the board if it can be continued. After a win, counts it and saves only the progress. On a full disk
// the board waits in memory, from where it can be continued, too: SaveNotice tells the player.
bool BoardExit::Finish(GameEvent event) {
    if (!board.IsWon()) return Save(event) || InPlay.hero.health <= 0;
    StatusPanel::Instance->stageClear.Count();
    return ProgressStore::SaveProgress();
}

void BoardExit::SaveAndLeave() {
    AudioKit::Play("click");
    Finish(GameEvent::SavesAndLeaves);
    GoTo("MainMenu");
}

// Only while the game waits for the player: otherwise closing the program would take back a throw.
void BoardExit::KeepUp() {
    constexpr float pause = 2; // seconds
    if (!std::exchange(hasBegun, true) && board.start != BoardStart::AsLeft)
        ToOpen.safeState = KeptGames::StateOf(board.Kept());
    const bool waits = board.turnReady && board.show.IsOver() && !board.IsWon() && InPlay.hero.health > 0;
    if (!waits || IsUnderTest() || Time::Now() < nextKeep) return;
    nextKeep = Time::Now() + pause;
    board.UpdateFiles(GameEvent::TurnEnds);
}

// Saves the board when the window is closed, even in the middle of a fight.
static const bool keepsAtExit = App::AtExit([] {
    const Ref<Board>& board = Board::Instance;
    if (!board || !board->mover.heroFigure || IsSceneLoading()) return;
    if (IsUnderTest()) return;
    board->mover.Settle(); // this may start a fight
    board->LandDice();
    board->exit.Keep();
});

bool BoardExit::SaveAndReload() {
    Keep();
    if (InPlay.hero.health <= 0) return false;
    Open(BoardStart::AsLeft);
    return true;
}

bool BoardExit::HasSave() const {
    return KeptGames::Has(WhichGame::Present(), BoardStart::LastSave);
}

void BoardExit::RestoreSaved() {
    AudioKit::Play("click");
    if (!HasSave()) return StartAgain();
    Open(BoardStart::LastSave);
}

// The player's save is kept. In a run the board starts again with the hero as he came to it.
void BoardExit::StartAgain() {
    board.UpdateFiles(GameEvent::BeginsAgain);
    Open(board.rules.startAgain);
}

void BoardExit::Open(BoardStart start) {
    Show(loadingPanel, true);
    ToOpen.levelText = ToOpen.startText; // for a saved board, too: its file may be unreadable
    OpenBoard(board.rules, start);
}

// The editors load their last work themselves.
void BoardExit::Leave() {
    GoTo(ToOpen.origin == PlayModes::CampaignEditor ? "CampaignEditor" : "BoardEditor");
}

void BoardExit::LeaveWithClick() {
    AudioKit::Play("click");
    Leave();
}

// Discards what happened since the last save.
void BoardExit::LeaveUnsaved() {
    AudioKit::Play("click");
    board.UpdateFiles(GameEvent::LeavesUnsaved);
    GoTo("MainMenu");
}

void BoardExit::OpenDialog(const char* prefab, float depth) {
    Panels::Open({.pages = {Resources::Load<Prefab>(prefab)},
                  .at = StatusPanel::Instance->overlayAnchor,
                  .place = {0, 0, depth},
                  .buttonTarget = board.gameObject});
}

void BoardExit::OpenEndDialog() {
    OpenDialog("panels/end-dialog-a", -30); // in front of the text that a defeat shows
}

// The player's own save stays as it is: he may go back to it.
void BoardExit::KeepAndOpenDialog() {
    Save(GameEvent::Pauses);
    Panels::Close();
    OpenDialog("panels/end-dialog-b", -10);
}
