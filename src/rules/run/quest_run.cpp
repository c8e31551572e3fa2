#include "rules/run/quest_run.h"

#include "rules/run/run_worlds.h"

#include <algorithm>

namespace {

constexpr int specialLevels[5] = {31, 62, 93, 124, 125}, lastLevel = 125;

} // namespace

void QuestRun::Begin(Game& game) {
    RunWorlds::Begin(game);
    game.BuildNumberDeck();
}

// Behind a special level lies the next world.
void QuestRun::GoOn(Game& game, bool onlyFirstWorld) {
    List<int>& deck = game.run.levels;
    ++game.run.place;
    if (game.run.place >= deck.Count()) deck.Add(lastLevel); // who has seen them all
    if (const int stage = RunWorlds::TakeStage(game, onlyFirstWorld))
        deck[game.run.place] = specialLevels[stage - 1];
    else
        RunWorlds::Raise(game, onlyFirstWorld);
}

void QuestRun::PickLevel(Game& game) {
    game.courseLevel = game.run.place + 1;
    const auto& looks = game.run.tileVariants;
    game.level.tileVariant = game.worldInPlay == 5 ? TileVariantA : looks[game.run.place % looks.Count()];
}

int QuestRun::Level(const Game& game) {
    return game.run.levels[game.run.place];
}

bool QuestRun::IsSpecial(const Game& game) {
    return std::ranges::find(specialLevels, Level(game)) != std::end(specialLevels);
}

bool QuestRun::IsLast(const Game& game, bool onlyFirstWorld) {
    return Level(game) == lastLevel || (onlyFirstWorld && game.run.specialLevelsTaken[0]);
}
