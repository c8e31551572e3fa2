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

bool IsOnEdge(const Game& game, GridPoint cell) {
    return cell.x == 0 || cell.y == 0 || cell.x == game.level.width - 1 || cell.y == game.level.height - 1;
}

// The last column and row are edge and hold no monsters.
template<class Action> void ForEachMonster(Game& game, Action action) {
    for (int column = 0; column < game.level.width - 1; ++column) {
        for (int row = 0; row < game.level.height - 1; ++row) {
            Piece record = game.PieceAt({column, row});
            if (record.IsMonster()) action(record.kind, record.level);
        }
    }
}

} // namespace

void Game::ResetCellFlags() {
    ForEachCell(*this, [&](GridPoint cell) {
        cells.covered[cell] = true;
        cells.border[cell] = IsOnEdge(*this, cell);
    });
}

void Game::FillEdgeCells() {
    ForEachCell(*this, [&](GridPoint cell) {
        if (!IsOnEdge(*this, cell)) return;
        cells.terrain[cell] = 1;
        cells.pieces[cell] = Piece::OfTerrain(Terrains::Barrier);
    });
}

void Game::FillDefaultCells() {
    ForEachCell(*this, [&](GridPoint cell) { cells.pieces[cell] = {}; });
}

void Game::ResetGrids() {
    FillDefaultCells();
    ResetCellFlags();
    ForEachCell(*this, [&](GridPoint cell) {
        cells.solid[cell] = false;
        cells.terrain[cell] = IsOnEdge(*this, cell) ? 1 : 0;
    });
    cells.pieces[2][2] = Piece::OfHero();
}

void Game::FindBossLevel() {
    int highest = 1;
    ForEachMonster(*this, [&](int, int level) { highest = std::max(highest, level); });
    level.bossLevel = highest;
}

void Game::FindWorldStyle() {
    ForEachMonster(*this, [&](int kind, int monsterLevel) {
        if (monsterLevel != level.bossLevel) return;
        if (kind == 8) level.style = 1;
        if (kind == 9) level.style = 2;
    });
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
