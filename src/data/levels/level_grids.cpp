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

void LevelDataRecord::ResetCellFlags() {
    ForEachCell([&](GridPoint cell) {
        CellCovered[cell] = true;
        CellBorder[cell] = IsOnEdge(cell);
    });
}

void LevelDataRecord::FillEdgeCells() {
    ForEachCell([&](GridPoint cell) {
        if (!IsOnEdge(cell)) return;
        CellTerrain[cell] = 1;
        Pieces[cell] = Piece::OfTerrain(Terrains::Barrier);
    });
}

void LevelDataRecord::FillDefaultCells() {
    ForEachCell([&](GridPoint cell) { Pieces[cell] = {}; });
}

void LevelDataRecord::ResetGrids() {
    FillDefaultCells();
    ResetCellFlags();
    ForEachCell([&](GridPoint cell) {
        CellSolid[cell] = false;
        CellTerrain[cell] = IsOnEdge(cell) ? 1 : 0;
        CellSpare[cell] = true;
    });
    Pieces[2][2] = Piece::OfHero();
}

void LevelDataRecord::FindBossLevel() const {
    int highest = 1;
    ForEachMonster([&](int, int level) { highest = std::max(highest, level); });
    InPlay.level.bossLevel = highest;
}

void LevelDataRecord::FindWorldStyle() const {
    ForEachMonster([](int kind, int level) {
        if (level != InPlay.level.bossLevel) return;
        if (kind == 8) InPlay.level.style = 1;
        if (kind == 9) InPlay.level.style = 2;
    });
}

void LevelDataRecord::BuildNumberDeck() {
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

void LevelDataRecord::ShuffleNumberDeck() {
    List<int>& deck = InPlay.run.levels;
    for (int left = deck.Count(); left > 1; --left) std::swap(deck[Random::Range(0, left)], deck[left - 1]);
}
