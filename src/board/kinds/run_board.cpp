#include "board/kinds/run_board.h"

#include "audio/audio_kit.h"
#include "board/open_board.h"
#include "data/state/in_play.h"
#include "data/state/player_progress.h"
#include "engine/objects/class_table.h"
#include "engine/objects/prefab.h"
#include "hud/panel/status_panel.h"
#include "hud/run_sheet.h"
#include "ui/panels.h"

COMPONENT(RunBoard)
    .inherits<DiceBoard>()
    .field("giveUpPanel", &RunBoard::giveUpPanel)
    .message("AskToGiveUp", &RunBoard::AskToGiveUp)
    .message("GiveUp", &RunBoard::GiveUp);

void RunBoard::LoadBoard() {
    // The saved board was already won when the program ended.
    if (start >= BoardStart::AsLeft && KeptGames::TakeUp(start) && InPlay.boardWon)
        start = BoardStart::NextBoard;
    if (start == BoardStart::NewRun) BeginRun();
    if (IsFresh()) {
        InPlay.boardWon = false;
        PickLevel();
    }
    DiceBoard::LoadBoard();
}

void RunBoard::BeginBoard() {
    if (!std::exchange(InPlay.run.worldIntroShown, true))
        StatusPanel::Instance->TellNews("hud/new-world-notice");
    UpdateFiles(GameEvent::BoardBegins);
}

// The board goes on until the hero enters the exit: the player may look around.
void RunBoard::ShowExit(GridPoint cell) {
    AudioKit::Play("level-up");
    objects.PlaceItem(cell);
    StatusPanel::Instance->TellNews("hud/exit-notice");
}

void RunBoard::LeaveWon() {
    InPlay.boardWon = true;
    UpdateFiles(GameEvent::EntersExit);
    Board::Win(); // opens a panel, which would hide an older notice
    StatusPanel::Instance->ShowNotice("hud/onward-notice");
}

void RunBoard::OpenNextLevel() {
    OpenBoard(rules, BoardStart::NextBoard);
}

void RunBoard::ShowResult(const char* panel, const RunRecord& record) {
    Panels::Open({.pages = {Resources::Load<Prefab>(panel)},
                  .at = StatusPanel::Instance->overlayAnchor,
                  .place = {0, 0, -14},
                  .buttonTarget = gameObject,
                  .stays = true})
        ->GetComponent<RunSheet>()
        ->Fill(record, StatusPanel::Instance->defeat.Advice());
}

void RunBoard::File(const RunRecord& record) {
    const int rank = RunRecords::File(record, Progress.Records(InPlay.hard));
    if (rank == 0) return;
    Progress.newRecordPending = true;
    Progress.newRecordRank = rank;
    Progress.newRecordHard = InPlay.hard;
}

void RunBoard::AskToGiveUp() {
    AudioKit::Play("click");
    Panels::Open({.object = giveUpPanel});
}
