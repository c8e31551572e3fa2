#include "data/state/game.h"
#include "data/state/kinds.h"

bool Game::IsBlocked(GridPoint cell) const {
    if (cells.solid[cell]) return true;
    const Piece& there = PieceAt(cell);
    if (there.IsMonster() || there.IsTerrain()) return true;
    const int item = there.kind;
    return there.IsItem() &&
           (item <= ItemKinds::Coins || (item >= ItemKinds::Curse && item <= ItemKinds::LastKey) ||
            item > ItemKinds::Message);
}

void Game::MoveHero(GridPoint cell) {
    if (!StaysBelow(PieceAt(hero.cell))) Clear(hero.cell);
    if (!StaysBelow(PieceAt(cell))) Put(cell, Piece::OfHero());
    hero.cell = cell;
}

void Game::MoveMonster(GridPoint from, GridPoint to) {
    const Piece monster = PieceAt(from);
    Clear(from);
    Put(to, monster);
    if (MonsterEntry* entry = MonsterAt(from)) entry->cell = to;
}

void Game::RemoveMonster(GridPoint cell) {
    Clear(cell);
    if (const int place = FindMonster(cell); place != -1) monsters.RemoveAt(place);
}

// The last one counts, should two ever share a cell.
int Game::FindMonster(GridPoint cell) const {
    for (int i = monsters.Count() - 1; i >= 0; --i) {
        if (monsters[i].cell == cell) return i;
    }
    return -1;
}

MonsterEntry* Game::MonsterAt(GridPoint cell) {
    const int place = FindMonster(cell);
    return place == -1 ? nullptr : &monsters[place];
}
