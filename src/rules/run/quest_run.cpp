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
    InPlay.BuildNumberDeck();
}

// Behind a special level lies the next world.
void QuestRun::GoOn() {
    List<int>& deck = InPlay.run.levels;
    ++InPlay.run.place;
    if (InPlay.run.place >= deck.Count()) deck.Add(lastLevel); // who has seen them all
    if (const int stage = RunWorlds::TakeStage())
        deck[InPlay.run.place] = specialLevels[stage - 1];
    else
        RunWorlds::Raise();
}

void QuestRun::PickLevel() {
    ToOpen.recordName = "level-" + ToText(Level());
    InPlay.courseLevel = InPlay.run.place + 1;
    const auto& looks = InPlay.run.tileVariants;
    InPlay.level.tileVariant =
        InPlay.worldInPlay == 5 ? TileVariantA : looks[InPlay.run.place % looks.Count()];
}

int QuestRun::Level() {
    return InPlay.run.levels[InPlay.run.place];
}

bool QuestRun::IsSpecial() {
    return std::ranges::find(specialLevels, Level()) != std::end(specialLevels);
}

bool QuestRun::IsLast() {
    return Level() == lastLevel || (Player.restricted && InPlay.run.specialLevelsTaken[0]);
}
