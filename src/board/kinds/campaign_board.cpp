#include "board/kinds/campaign_board.h"

#include "audio/audio_kit.h"
#include "data/state/game_state.h"
#include "data/state/level_data.h"
#include "engine/base/text.h"
#include "engine/objects/class_table.h"
#include "hud/panel/status_panel.h"
#include "rules/hero/hero_strength.h"
#include "rules/run/campaign_run.h"
#include "save/progress_store.h"
#include "ui/scene_parts.h"

COMPONENT(CampaignBoard).inherits<RunBoard>().order(Order::Board);

void CampaignBoard::BeginRun() {
    CampaignRun::Begin();
}

void CampaignBoard::PickLevel() {
    CampaignRun::NextBoard();
}

void CampaignBoard::LoadBoard() {
    RunBoard::LoadBoard();
    if (start == BoardStart::NextBoard) {
        LevelData.ApplyLevelStats();
        RecomputeHero(rules);
    }
    if (IsFresh()) CampaignRun::RaiseMonsters(rules.CellTextFields);
    Write(wayLabel,
          "Board " + ToText(GameState.CampaignLevelNumber) + " of " + ToText(GameState.CampaignLevelCount));
}

void CampaignBoard::Start() {
    RunBoard::Start();
    if (IsFresh()) {
        ProgressStore::ForgetBoardState(rules.Mode, BoardStart::LastSave);
        Store(BoardStart::LevelStart);
    }
    if (IsFresh() || start == BoardStart::LevelStart) BeginBoard();
}

void CampaignBoard::EnterExit() {
    AudioKit::Play("teleport");
    if (CampaignRun::IsLast()) {
        CampaignRun::OpenNextCampaign();
        ProgressStore::ForgetBoard(rules.Mode);
        return Board::Win();
    }
    CampaignRun::GoOn();
    LeaveWon();
}

void CampaignBoard::NextLevel() {
    if (!CampaignRun::IsLast()) return RunBoard::NextLevel();
    AudioKit::Play("click");
    exit.GoTo("MainMenu");
}

void CampaignBoard::ReplayLevel() {
    AudioKit::Play("click");
    exit.StartAnew();
}

void CampaignBoard::GiveUp() {
    AudioKit::Play("click");
    ProgressStore::ForgetBoard(rules.Mode);
    exit.GoTo("MainMenu");
}
