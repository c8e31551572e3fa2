#include "rules/run/campaign_run.h"

#include "data/state/cell.h"
#include "data/state/kinds.h"
#include "rules/monsters/monster_list.h"
#include "rules/run/run_worlds.h"

#include <algorithm>

namespace {

// How many levels above the hero a monster of this drawn level is.
int StepsAbove(int drawn) {
    if (drawn <= 2) return 0;
    return drawn <= 20 ? (drawn - 1) / 2 : drawn;
}

Piece Raised(const Game& game, const Piece& drawn) {
    const int kind = drawn.kind;
    const bool boss = drawn.level >= game.level.bossLevel;
    int level = drawn.level, strength = 1;
    if (kind != MonsterKinds::Person) { // persons keep the level of the drawing
        const int above = StepsAbove(drawn.level) + boss;
        level = game.hero.level + above;
        strength = above < 4 ? 1 : above < 8 ? 2 : 3;
    }
    Piece raised = Piece::OfMonster(kind, level, drawn.loose, std::min(game.world, 4),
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
    for (Monster& monster : game.monsters) {
        monster.drawn = Raised(game, monster.drawn);
        if (monster.kind == MonsterKinds::WallFace) game.SetWall(monster.cell, true);
        if (monster.drawn.boss == 0) continue;
        boss = boss == 0 ? monster.drawn.level : std::min(boss, monster.drawn.level);
    }
    if (boss != 0) game.level.bossLevel = boss;
}
