#include "rules/run/quest_run.h"

#include "rules/run/run_worlds.h"

#include <algorithm>
#include <utility>

namespace {

constexpr int specialLevels[5] = {31, 62, 93, 124, 125}, lastLevel = 125;

// All ordinary levels in random order. Every 31st level is special: GoOn puts it into the run.
List<int> ShuffledLevels(Game& game) {
    List<int> levels;
    for (int level = 1; level < lastLevel - 1; ++level) {
        if (level % 31 != 0) levels.Add(level);
    }
    for (int left = levels.Count(); left > 1; --left)
        std::swap(levels[game.luck.Range(0, left)], levels[left - 1]);
    return levels;
}

} // namespace

void QuestRun::Begin(Game& game) {
    RunWorlds::Begin(game);
    game.run.place = 0;
    game.run.levels = ShuffledLevels(game);
}

// The next world begins after a special level.
void QuestRun::GoOn(Game& game, bool onlyFirstWorld) {
    List<int>& deck = game.run.levels;
    ++game.run.place;
    game.hero.venomDoublings = 0;
    if (game.run.place >= deck.Count()) deck.Add(lastLevel); // the hero has played all levels
    if (const int stage = RunWorlds::TakeStage(game, onlyFirstWorld))
        deck[game.run.place] = specialLevels[stage - 1];
    else
        RunWorlds::Raise(game, onlyFirstWorld);
}

void QuestRun::PickLevel(Game& game) {
    game.courseLevel = game.run.place + 1;
    game.level.tileVariant = game.worldInPlay == 5 ? TileVariantA : TilesAt(game.run.place);
}

const char* QuestRun::TilesAt(int place) {
    return place / 2 % 2 == 0 ? TileVariantB : TileVariantA;
}

int QuestRun::Level(const Game& game) {
    return game.run.levels[game.run.place];
}

bool QuestRun::IsSpecial(const Game& game) {
    return std::ranges::find(specialLevels, Level(game)) != std::end(specialLevels);
}

bool QuestRun::KeepsKinds(const Game& game) {
    return IsSpecial(game) || std::ranges::find(specialLevels, Level(game) + 1) != std::end(specialLevels);
}

bool QuestRun::IsLast(const Game& game, bool onlyFirstWorld) {
    return Level(game) == lastLevel || (onlyFirstWorld && game.run.specialLevelsTaken[0]);
}
