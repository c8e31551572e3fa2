// Preparing and inspecting the cells of the board in use.
#include "data/state/cell.h"
#include "data/state/game.h"
#include "data/state/kinds.h"
#include "data/state/level_data.h"
#include "data/tables/rule_set.h"
#include "engine/base/random.h"

#include <utility>

namespace {

template<class Action> void ForEachCell(Game& game, Action action) {
    for (int column = 0; column < game.level.width; ++column) {
        for (int row = 0; row < game.level.height; ++row) action(GridPoint{column, row});
    }
}

} // namespace

void Game::ResetCellFlags() {
    ForEachCell(*this, [&](GridPoint cell) { cells.covered[cell] = true; });
}

void Game::FillEdgeCells() {
    ForEachCell(*this, [&](GridPoint cell) {
        if (!IsOnEdge(cell)) return;
        Put(cell, {});
        cells.terrain[cell] = Terrains::Barrier;
    });
}

void Game::FillDefaultCells() {
    cells.things = CellGrid<Thing>();
    monsters.clear();
}

void Game::ResetGrids() {
    FillDefaultCells();
    ResetCellFlags();
    ForEachCell(*this, [&](GridPoint cell) {
        cells.solid[cell] = false;
        cells.terrain[cell] = IsOnEdge(cell) ? Terrains::Barrier : 0;
    });
    hero.cell = {2, 2};
}

void Game::FindBossLevel() {
    level.bossLevel = 1;
    for (const MonsterEntry& monster : monsters)
        level.bossLevel = std::max(level.bossLevel, monster.drawn.level);
}

void Game::FindWorldStyle() {
    for (const MonsterEntry& monster : monsters) {
        if (monster.drawn.level != level.bossLevel) continue;
        if (monster.kind == MonsterKinds::Giant) level.style = 1;
        if (monster.kind == MonsterKinds::Shadow) level.style = 2;
    }
}

void Game::BuildNumberDeck() {
    run.place = 0;
    run.levels.clear();
    run.tileVariants.clear();
    // Every 31st level is a special one and has a place of its own in the run.
    for (int level = 1; level <= 123; ++level) {
        if (level % 31 != 0) run.levels.Add(level);
    }
    ShuffleNumberDeck();
    for (int place = 0; place < 125; ++place) {
        run.tileVariants.Add(place / 2 % 2 == 0 ? TileVariantB : TileVariantA);
    }
}

void Game::ShuffleNumberDeck() {
    List<int>& deck = run.levels;
    for (int left = deck.Count(); left > 1; --left) std::swap(deck[Random::Range(0, left)], deck[left - 1]);
}
