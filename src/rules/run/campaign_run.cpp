#include "rules/run/campaign_run.h"

#include "data/state/cell.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "data/state/level_data.h"
#include "rules/run/run_worlds.h"

#include <algorithm>

namespace {

// How far above the hero a monster of this drawn level stands.
int StepsAbove(int drawn) {
    if (drawn <= 2) return 0;
    return drawn <= 20 ? (drawn - 1) / 2 : drawn;
}

std::string Raised(const CellRecord& drawn, int fields) {
    const int kind = drawn.Value[1], steps = StepsAbove(drawn.Value[2]);
    const bool boss = drawn.Value[2] >= GameState.BossLevel;
    const int strength = LevelData.BandTier[std::min(steps + boss + 2, 30)];
    return CellTextOf(CellKinds::Monster,
                      {kind, GameState.HeroLevel + steps + boss, drawn.Value[3], std::min(GameState.World, 4),
                       kind >= MonsterKinds::InDisguise ? 1 : strength, strength, boss},
                      fields);
}

} // namespace

void CampaignRun::Begin() {
    RunWorlds::Begin(Modes::Campaign);
}

void CampaignRun::NextBoard() {
    GameState.LevelText = GameState.CampaignLevelTexts[GameState.CampaignLevelNumber++].value();
}

bool CampaignRun::IsLast() {
    return GameState.CampaignLevelNumber >= GameState.CampaignLevelCount;
}

void CampaignRun::GoOn() {
    if (RunWorlds::TakeStage() == 0) RunWorlds::Raise();
}

void CampaignRun::OpenNextCampaign() {
    GameState.LastOpenCampaign = std::max(GameState.LastOpenCampaign, GameState.BuiltInCampaignIndex);
}

void CampaignRun::RaiseMonsters(int fields) {
    int boss = 0;
    for (int column = 1; column < GameState.BoardWidth - 1; ++column) {
        for (int row = 1; row < GameState.BoardHeight - 1; ++row) {
            const GridPoint cell = {column, row};
            const CellRecord drawn = ParseCell(cell);
            if (drawn.Kind != CellKinds::Monster) continue;
            LevelData.CellText[cell] = Raised(drawn, fields);
            if (drawn.Value[1] == MonsterKinds::InWalls) LevelData.CellSolid[cell] = true;
            const CellRecord raised = ParseCell(cell);
            if (raised.Value[7] != 0) boss = boss == 0 ? raised.Value[2] : std::min(boss, raised.Value[2]);
        }
    }
    if (boss != 0) GameState.BossLevel = boss;
}
