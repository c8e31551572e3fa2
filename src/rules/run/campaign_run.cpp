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
    const bool boss = drawn.Value[2] >= InPlay.level.bossLevel;
    const int strength = LevelData.BandTier[std::min(steps + boss + 2, 30)];
    return CellTextOf(CellKinds::Monster,
                      {kind, InPlay.hero.level + steps + boss, drawn.Value[3], std::min(InPlay.world, 4),
                       kind >= MonsterKinds::InDisguise ? 1 : strength, strength, boss},
                      fields);
}

} // namespace

void CampaignRun::Begin() {
    RunWorlds::Begin(Modes::Campaign);
}

void CampaignRun::NextBoard() {
    ToOpen.levelText = ToOpen.campaignLevels[InPlay.campaign.place++].value();
}

bool CampaignRun::IsLast() {
    return InPlay.campaign.place >= InPlay.campaign.levelCount;
}

void CampaignRun::GoOn() {
    if (RunWorlds::TakeStage() == 0) RunWorlds::Raise();
}

void CampaignRun::OpenNextCampaign() {
    Progress.lastOpenCampaign = std::max(Progress.lastOpenCampaign, InPlay.campaign.number);
}

void CampaignRun::RaiseMonsters(int fields) {
    int boss = 0;
    for (int column = 1; column < InPlay.level.width - 1; ++column) {
        for (int row = 1; row < InPlay.level.height - 1; ++row) {
            const GridPoint cell = {column, row};
            const CellRecord drawn = ParseCell(cell);
            if (drawn.Kind != CellKinds::Monster) continue;
            LevelData.CellText[cell] = Raised(drawn, fields);
            if (drawn.Value[1] == MonsterKinds::InWalls) LevelData.CellSolid[cell] = true;
            const CellRecord raised = ParseCell(cell);
            if (raised.Value[7] != 0) boss = boss == 0 ? raised.Value[2] : std::min(boss, raised.Value[2]);
        }
    }
    if (boss != 0) InPlay.level.bossLevel = boss;
}
