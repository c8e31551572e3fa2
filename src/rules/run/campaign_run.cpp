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

Piece Raised(const Piece& drawn) {
    const int kind = drawn.kind, steps = StepsAbove(drawn.level);
    const bool boss = drawn.level >= InPlay.level.bossLevel;
    const int strength = InPlay.balance.bandTier[std::min(steps + boss + 2, 30)];
    return Piece::OfMonster(kind, InPlay.hero.level + steps + boss, drawn.loose, std::min(InPlay.world, 4),
                            kind >= MonsterKinds::InDisguise ? 1 : strength, strength, boss);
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

void CampaignRun::RaiseMonsters() {
    int boss = 0;
    for (int column = 1; column < InPlay.level.width - 1; ++column) {
        for (int row = 1; row < InPlay.level.height - 1; ++row) {
            const GridPoint cell = {column, row};
            const Piece drawn = PieceAt(cell);
            if (!drawn.IsMonster()) continue;
            InPlay.cells.pieces[cell] = Raised(drawn);
            if (drawn.kind == MonsterKinds::InWalls) InPlay.cells.solid[cell] = true;
            const Piece raised = PieceAt(cell);
            if (raised.boss != 0) boss = boss == 0 ? raised.level : std::min(boss, raised.level);
        }
    }
    if (boss != 0) InPlay.level.bossLevel = boss;
}
