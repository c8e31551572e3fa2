#include "rules/run/quest_run.h"

#include "data/state/game_state.h"
#include "data/state/level_data.h"
#include "engine/base/text.h"

#include <algorithm>

namespace {

constexpr int specialLevels[5] = {31, 62, 93, 124, 125}, lastLevel = 125;

int HeroLevelFor(int stage) {
    return 20 * (stage + 1);
}

// At hero level 20, 40 and so on, once each.
int SpecialLevelNow() {
    for (int stage = 4; stage >= 0; --stage) {
        if (GameState.HeroLevel < HeroLevelFor(stage) || GameState.SpecialStagesTaken[stage]) continue;
        if (stage > 0 && GameState.AccountRestricted) continue;
        GameState.SpecialStagesTaken[stage] = true;
        GameState.WorldRaisedSinceSpecialStage = false;
        return specialLevels[stage];
    }
    return 0;
}

// Behind a special level lies the next world.
void RaiseWorld() {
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

} // namespace

void QuestRun::Begin() {
    GameState.CurrentWorld = GameState.World = GameState.AltWorld = 1;
    GameState.SpecialStagesTaken = List<bool>(5);
    GameState.WorldRaisedSinceSpecialStage = false;
    GameState.WorldIntroShown = true;
    GameState.MonsterDefeatCounts = List<int>(10);
    GameState.AttackItemCount = GameState.DefenceItemCount = 0;
    GameState.RunDamageDealt = GameState.RunDamageTaken = GameState.RunExtraCount = 0;
    GameState.EndCause = 0;
    BoardRecord& board = GameState.Boards[Modes::Quest];
    board.KnownFlasks = BoardRecord().KnownFlasks;
    board.KnownScrolls = BoardRecord().KnownScrolls;
    LevelData.BuildNumberDeck();
}

void QuestRun::GoOn() {
    List<int>& deck = GameState.NumberDeck;
    ++GameState.DeckPosition;
    if (GameState.DeckPosition >= deck.Count()) deck.Add(lastLevel); // who has seen them all
    const int special = SpecialLevelNow();
    if (special == 0) RaiseWorld();
    if (special != 0) deck[GameState.DeckPosition] = special;
}

void QuestRun::PickLevel() {
    GameState.LevelRecordName = "level-" + ToText(Level());
    GameState.CourseLevel = GameState.DeckPosition + 1;
    const auto& looks = GameState.PairLabels;
    GameState.TileVariant =
        GameState.CurrentWorld == 5 ? TileVariantA : looks[GameState.DeckPosition % looks.Count()];
}

int QuestRun::Level() {
    return GameState.NumberDeck[GameState.DeckPosition];
}

bool QuestRun::IsSpecial() {
    return std::ranges::find(specialLevels, Level()) != std::end(specialLevels);
}

bool QuestRun::IsLast() {
    return Level() == lastLevel;
}
