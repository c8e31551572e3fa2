#include "rules/run/quest_run.h"

#include "data/state/game_state.h"
#include "data/state/level_data.h"
#include "engine/base/text.h"
#include "rules/run/run_worlds.h"

#include <algorithm>

namespace {

constexpr int specialLevels[5] = {31, 62, 93, 124, 125}, lastLevel = 125;

} // namespace

void QuestRun::Begin() {
    RunWorlds::Begin(Modes::Quest);
    LevelData.BuildNumberDeck();
}

// Behind a special level lies the next world.
void QuestRun::GoOn() {
    List<int>& deck = GameState.NumberDeck;
    ++GameState.DeckPosition;
    if (GameState.DeckPosition >= deck.Count()) deck.Add(lastLevel); // who has seen them all
    if (const int stage = RunWorlds::TakeStage())
        deck[GameState.DeckPosition] = specialLevels[stage - 1];
    else
        RunWorlds::Raise();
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
    return Level() == lastLevel || (GameState.AccountRestricted && GameState.SpecialStagesTaken[0]);
}
