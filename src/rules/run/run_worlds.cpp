#include "rules/run/run_worlds.h"

#include <algorithm>

static int HeroLevelFor(int stage) {
    return 20 * (stage + 1);
}

void RunWorlds::Begin(Game& game) {
    game.worldInPlay = game.world = game.worldOfGoods = 1;
    game.run.specialLevelsTaken = List<bool>(5);
    game.run.raisedForThisBoard = false;
    game.run.worldIntroShown = true;
    game.run.defeated = List<int>(10);
    game.run.attackItems = game.run.defenceItems = 0;
    game.run.damageDealt = game.run.damageTaken = game.run.actionsUsed = 0;
    game.run.endCause = 0;
    game.run.knownFlasks = Run().knownFlasks;
    game.run.knownScrolls = Run().knownScrolls;
}

int RunWorlds::TakeStage(Game& game, bool onlyFirstWorld) {
    for (int stage = 4; stage >= 0; --stage) {
        if (game.hero.level < HeroLevelFor(stage) || game.run.specialLevelsTaken[stage]) continue;
        if (stage > 0 && onlyFirstWorld) continue;
        game.run.specialLevelsTaken[stage] = true;
        game.run.raisedForThisBoard = false;
        return stage + 1;
    }
    return 0;
}

void RunWorlds::Raise(Game& game, bool onlyFirstWorld) {
    if (game.run.raisedForThisBoard || onlyFirstWorld) return;
    for (int stage = 3; stage >= 0; --stage) {
        if (game.hero.level < HeroLevelFor(stage) || !game.run.specialLevelsTaken[stage]) continue;
        game.worldInPlay = stage + 2;
        game.worldOfGoods = game.world = std::min(stage + 2, 4);
        game.run.raisedForThisBoard = true;
        game.run.worldIntroShown = false;
        return;
    }
}
