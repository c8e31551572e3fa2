#include "rules/run/campaign_run.h"

#include "data/state/cell.h"
#include "data/state/kinds.h"
#include "rules/monsters/monster_list.h"
#include "rules/run/run_worlds.h"

#include <algorithm>

namespace {

// How far above the hero a monster of this drawn level stands.
int StepsAbove(int drawn) {
    if (drawn <= 2) return 0;
    return drawn <= 20 ? (drawn - 1) / 2 : drawn;
}

Piece Raised(const Game& game, const Piece& drawn) {
    const int kind = drawn.kind, steps = StepsAbove(drawn.level);
    const bool boss = drawn.level >= game.level.bossLevel;
    const int band = steps + boss, strength = band < 4 ? 1 : band < 8 ? 2 : 3;
    Piece raised =
        Piece::OfMonster(kind, game.hero.level + steps + boss, drawn.loose, std::min(game.world, 4),
                         kind >= MonsterKinds::Hoard ? 1 : strength, strength, boss);
    raised.tier = MonsterList::TierOf(game, drawn.level);
    return raised;
}

} // namespace

void CampaignRun::Begin(Game& game) {
    RunWorlds::Begin(game);
}

const std::string& CampaignRun::NextBoard(Game& game, const OptionalTexts& levels) {
    return levels[game.campaign.place++].value();
}

bool CampaignRun::IsLast(const Game& game) {
    return game.campaign.place >= game.campaign.levelCount;
}

void CampaignRun::GoOn(Game& game, bool onlyFirstWorld) {
    if (RunWorlds::TakeStage(game, onlyFirstWorld) == 0) RunWorlds::Raise(game, onlyFirstWorld);
}

void CampaignRun::OpenNextCampaign(const Game& game, Discoveries& known) {
    known.lastOpenCampaign = std::max(known.lastOpenCampaign, game.campaign.number);
}

void CampaignRun::RaiseMonsters(Game& game) {
    int boss = 0;
    for (int column = 1; column < game.level.width - 1; ++column) {
        for (int row = 1; row < game.level.height - 1; ++row) {
            const GridPoint cell = {column, row};
            const Piece drawn = game.PieceAt(cell);
            if (!drawn.IsMonster()) continue;
            game.cells.pieces[cell] = Raised(game, drawn);
            if (drawn.kind == MonsterKinds::WallFace) game.cells.solid[cell] = true;
            const Piece raised = game.PieceAt(cell);
            if (raised.boss != 0) boss = boss == 0 ? raised.level : std::min(boss, raised.level);
        }
    }
    if (boss != 0) game.level.bossLevel = boss;
}
