#include "rules/run/run_worlds.h"

#include "data/state/game_state.h"

#include <algorithm>

static int HeroLevelFor(int stage) {
    return 20 * (stage + 1);
}

void RunWorlds::Begin(int mode) {
    InPlay.worldInPlay = InPlay.world = InPlay.worldOfGoods = 1;
    InPlay.run.specialLevelsTaken = List<bool>(5);
    InPlay.run.worldRaised = false;
    InPlay.run.worldIntroShown = true;
    InPlay.run.defeated = List<int>(10);
    InPlay.run.attackItems = InPlay.run.defenceItems = 0;
    InPlay.run.damageDealt = InPlay.run.damageTaken = InPlay.run.actionsUsed = 0;
    InPlay.run.endCause = 0;
    BoardRecord& board = Progress.boards[mode];
    board.KnownFlasks = BoardRecord().KnownFlasks;
    board.KnownScrolls = BoardRecord().KnownScrolls;
}

int RunWorlds::TakeStage() {
    for (int stage = 4; stage >= 0; --stage) {
        if (InPlay.hero.level < HeroLevelFor(stage) || InPlay.run.specialLevelsTaken[stage]) continue;
        if (stage > 0 && Player.restricted) continue;
        InPlay.run.specialLevelsTaken[stage] = true;
        InPlay.run.worldRaised = false;
        return stage + 1;
    }
    return 0;
}

void RunWorlds::Raise() {
    if (InPlay.run.worldRaised || Player.restricted) return;
    for (int stage = 3; stage >= 0; --stage) {
        if (InPlay.hero.level < HeroLevelFor(stage) || !InPlay.run.specialLevelsTaken[stage]) continue;
        InPlay.worldInPlay = stage + 2;
        InPlay.worldOfGoods = InPlay.world = std::min(stage + 2, 4);
        InPlay.run.worldRaised = true;
        InPlay.run.worldIntroShown = false;
        return;
    }
}
