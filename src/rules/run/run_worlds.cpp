#include "rules/run/run_worlds.h"

#include "data/state/game_state.h"

#include <algorithm>

static int HeroLevelFor(int stage) {
    return 20 * (stage + 1);
}

void RunWorlds::Begin(int mode) {
    GameState.CurrentWorld = GameState.World = GameState.AltWorld = 1;
    GameState.SpecialStagesTaken = List<bool>(5);
    GameState.WorldRaisedSinceSpecialStage = false;
    GameState.WorldIntroShown = true;
    GameState.MonsterDefeatCounts = List<int>(10);
    GameState.AttackItemCount = GameState.DefenceItemCount = 0;
    GameState.RunDamageDealt = GameState.RunDamageTaken = GameState.RunExtraCount = 0;
    GameState.EndCause = 0;
    BoardRecord& board = GameState.Boards[mode];
    board.KnownFlasks = BoardRecord().KnownFlasks;
    board.KnownScrolls = BoardRecord().KnownScrolls;
}

int RunWorlds::TakeStage() {
    for (int stage = 4; stage >= 0; --stage) {
        if (GameState.HeroLevel < HeroLevelFor(stage) || GameState.SpecialStagesTaken[stage]) continue;
        if (stage > 0 && GameState.AccountRestricted) continue;
        GameState.SpecialStagesTaken[stage] = true;
        GameState.WorldRaisedSinceSpecialStage = false;
        return stage + 1;
    }
    return 0;
}

void RunWorlds::Raise() {
    if (GameState.WorldRaisedSinceSpecialStage || GameState.AccountRestricted) return;
    for (int stage = 3; stage >= 0; --stage) {
        if (GameState.HeroLevel < HeroLevelFor(stage) || !GameState.SpecialStagesTaken[stage]) continue;
        GameState.CurrentWorld = stage + 2;
        GameState.AltWorld = GameState.World = std::min(stage + 2, 4);
        GameState.WorldRaisedSinceSpecialStage = true;
        GameState.WorldIntroShown = false;
        return;
    }
}
