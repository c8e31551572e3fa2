#include "rules/cells/board_cells.h"

#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "data/state/level_data.h"

void BoardCells::Begin() {
    monsters.clear();
    ways = {};
    for (int column = 0; column < InPlay.level.width; ++column) {
        for (int row = 0; row < InPlay.level.height; ++row) Update({column, row});
    }
}

void BoardCells::Update(GridPoint cell) {
    if (LevelData.CellCovered[cell] || IsBlocked(cell))
        ways.Block(cell);
    else
        ways.Free(cell);
}

bool BoardCells::IsBlocked(GridPoint cell) const {
    if (LevelData.CellSolid[cell]) return true;
    const Piece there = PieceAt(cell);
    if (there.IsMonster() || there.IsTerrain()) return true;
    const int item = there.kind;
    return there.IsItem() &&
           (item <= ItemKinds::Coins || (item >= ItemKinds::Curse && item <= ItemKinds::LastKey) ||
            item > ItemKinds::Message);
}

void BoardCells::Put(GridPoint cell, const Piece& piece) {
    Keep(cell);
    LevelData.Pieces[cell] = piece;
    Update(cell);
}

void BoardCells::MoveHero(GridPoint cell) {
    if (!StaysBelow(PieceAt(InPlay.hero.cell))) Clear(InPlay.hero.cell);
    if (!StaysBelow(PieceAt(cell))) Put(cell, Piece::OfHero());
    InPlay.hero.cell = cell;
}

void BoardCells::MoveMonster(GridPoint from, GridPoint to) {
    const Piece monster = LevelData.Pieces[from];
    Clear(from);
    Put(to, monster);
    if (MonsterEntry* entry = MonsterAt(from)) entry->Cell = to;
}

void BoardCells::RemoveMonster(GridPoint cell) {
    Clear(cell);
    if (const int place = FindMonster(cell); place != -1) monsters.RemoveAt(place);
}

void BoardCells::Open(GridPoint cell) {
    Keep(cell);
    LevelData.CellCovered[cell] = false;
    Update(cell);
}

void BoardCells::SetWall(GridPoint cell, bool solid) {
    Keep(cell);
    LevelData.CellSolid[cell] = solid;
    Update(cell);
}

void BoardCells::SetGround(GridPoint cell, int terrain) {
    Keep(cell);
    LevelData.CellTerrain[cell] = terrain;
    Update(cell);
}

// The last one counts, should two ever share a cell.
int BoardCells::FindMonster(GridPoint cell) const {
    for (int i = monsters.Count() - 1; i >= 0; --i) {
        if (monsters[i].Cell == cell) return i;
    }
    return -1;
}

MonsterEntry* BoardCells::MonsterAt(GridPoint cell) {
    const int place = FindMonster(cell);
    return place == -1 ? nullptr : &monsters[place];
}

void BoardCells::Keep(GridPoint cell) {
    if (!trial) return;
    trial->Add({cell, LevelData.Pieces[cell], LevelData.CellCovered[cell], LevelData.CellSolid[cell],
                LevelData.CellTerrain[cell]});
}

void BoardCells::PutBack(const KeptCell& kept) {
    LevelData.Pieces[kept.cell] = kept.piece;
    LevelData.CellCovered[kept.cell] = kept.covered;
    LevelData.CellSolid[kept.cell] = kept.solid;
    LevelData.CellTerrain[kept.cell] = kept.terrain;
    Update(kept.cell);
}
