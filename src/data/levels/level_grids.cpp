// Preparing and inspecting the cells of the board in use.
#include "data/state/cell.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "data/state/level_data.h"
#include "data/tables/rule_set.h"
#include "engine/base/random.h"

#include <utility>

namespace {

template<class Action> void ForEachCell(Action action) {
    for (int column = 0; column < InPlay.level.width; ++column) {
        for (int row = 0; row < InPlay.level.height; ++row) action(GridPoint{column, row});
    }
}

bool IsOnEdge(GridPoint cell) {
    return cell.x == 0 || cell.y == 0 || cell.x == InPlay.level.width - 1 ||
           cell.y == InPlay.level.height - 1;
}

// The last column and row are edge and hold no monsters.
template<class Action> void ForEachMonster(Action action) {
    for (int column = 0; column < InPlay.level.width - 1; ++column) {
        for (int row = 0; row < InPlay.level.height - 1; ++row) {
            Piece record = PieceAt({column, row});
            if (record.IsMonster()) action(record.kind, record.level);
        }
    }
}

} // namespace

void Game::ResetCellFlags() {
    ForEachCell([&](GridPoint cell) {
        cells.covered[cell] = true;
        cells.border[cell] = IsOnEdge(cell);
    });
}

void Game::FillEdgeCells() {
    ForEachCell([&](GridPoint cell) {
        if (!IsOnEdge(cell)) return;
        cells.terrain[cell] = 1;
        cells.pieces[cell] = Piece::OfTerrain(Terrains::Barrier);
    });
}

void Game::FillDefaultCells() {
    ForEachCell([&](GridPoint cell) { cells.pieces[cell] = {}; });
}

void Game::ResetGrids() {
    FillDefaultCells();
    ResetCellFlags();
    ForEachCell([&](GridPoint cell) {
        cells.solid[cell] = false;
        cells.terrain[cell] = IsOnEdge(cell) ? 1 : 0;
        cells.spare[cell] = true;
    });
    cells.pieces[2][2] = Piece::OfHero();
}

void Game::FindBossLevel() {
    int highest = 1;
    ForEachMonster([&](int, int level) { highest = std::max(highest, level); });
    InPlay.level.bossLevel = highest;
}

void Game::FindWorldStyle() {
    ForEachMonster([](int kind, int level) {
        if (level != InPlay.level.bossLevel) return;
        if (kind == 8) InPlay.level.style = 1;
        if (kind == 9) InPlay.level.style = 2;
    });
}

void Game::BuildNumberDeck() {
    InPlay.run.place = 0;
    InPlay.run.levels.clear();
    InPlay.run.levelsB.clear();
    InPlay.run.tileVariants.clear();
    // Every 31st level is a special one and has a place of its own in the run.
    for (int level = 1; level <= 123; ++level) {
        if (level % 31 != 0) InPlay.run.levels.Add(level);
    }
    ShuffleNumberDeck();
    for (int place = 0; place < 125; ++place) {
        InPlay.run.tileVariants.Add(place / 2 % 2 == 0 ? TileVariantB : TileVariantA);
    }
}

void Game::ShuffleNumberDeck() {
    List<int>& deck = InPlay.run.levels;
    for (int left = deck.Count(); left > 1; --left) std::swap(deck[Random::Range(0, left)], deck[left - 1]);
}
