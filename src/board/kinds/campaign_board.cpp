#include "board/kinds/campaign_board.h"

#include "audio/audio_kit.h"
#include "board/campaign_play.h"
#include "data/state/account_state.h"
#include "data/state/board_to_open.h"
#include "data/state/in_play.h"
#include "data/state/player_progress.h"
#include "engine/base/text.h"
#include "engine/objects/class_table.h"
#include "hud/panel/status_panel.h"
#include "rules/hero/growth.h"
#include "rules/run/campaign_run.h"
#include "rules/run/run_record.h"
#include "save/progress_store.h"
#include "ui/panels.h"

COMPONENT(CampaignBoard)
    .inherits<RunBoard>()
    .message("LeaveToCampaigns", &CampaignBoard::LeaveToCampaigns)
    .order(Order::Board);

void CampaignBoard::BeginRun() {
    CampaignRun::Begin(InPlay);
}

void CampaignBoard::PickLevel() {
    ToOpen.levelText = CampaignRun::NextBoard(InPlay, ToOpen.campaignLevels);
}

void CampaignBoard::LoadBoard() {
    RunBoard::LoadBoard();
    if (start == BoardStart::NextBoard) GrowByLevel(InPlay);
    if (IsFresh()) CampaignRun::RaiseMonsters(InPlay);
}

std::string CampaignBoard::WhichBoard() const {
    return "Board " + ToText(InPlay.campaign.place) + " of " + ToText(InPlay.campaign.levelCount) + "   " +
           InPlay.level.title;
}

void CampaignBoard::Start() {
    RunBoard::Start();
    if (start == BoardStart::NextBoard) StatusPanel::Instance->TellNews("hud/grown-notice");
    if (IsFresh()) BeginBoard();
}

void CampaignBoard::EnterExit() {
    AudioKit::Play("teleport");
    mover.LeaveBoard();
    if (CampaignRun::IsLast(InPlay)) {
        CampaignRun::OpenNextCampaign(InPlay, Progress);
        ProgressStore::SaveProgress(); // before the board, because the player can't win that again
    } else {
        CampaignRun::GoOn(InPlay, Player.restricted);
    }
    LeaveWon(); // the run is kept until its ending has been told
}

bool CampaignBoard::ContinuesAutomatically() const {
    return ToOpen.origin != PlayModes::CampaignEditor;
}

void CampaignBoard::OpenNextLevel() {
    CampaignPlay::TellStory();
}

// Shows the result of the run and adds it to the list of runs.
void CampaignBoard::GiveUp() {
    Panels::CloseAll();
    RunRecord record = RunRecords::OfThisRun(InPlay, false);
    record.name = StatusPanel::Instance->hero.ShownName();
    record.board = InPlay.campaign.place;
    if (ToOpen.origin == PlayModes::Course) File(record);
    InPlay.hero.health = 0; // the run can't be continued
    KeptGames::UpdateFiles(GameEvent::Ends);
    ShowResult("panels/campaign-run-result", record);
}

void CampaignBoard::LeaveToCampaigns() {
    AudioKit::Play("click");
    exit.GoTo("CampaignBrowser");
}
