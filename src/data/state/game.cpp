#include "data/state/game.h"

#include "data/state/kinds.h"
#include "data/tables/thing_catalogue.h"

namespace {

// True for items that the hero can walk across. On any other item a path can only end.
bool LetsPass(int item) {
    const ThingRole role = RoleOfThing(item);
    return role == ThingRole::Nothing || role == ThingRole::Stand || role == ThingRole::Sign ||
           role == ThingRole::Portal;
}

// No item can be placed on this ground.
bool IsBarred(int terrain) {
    return terrain == Terrains::Barrier || terrain == Terrains::BurningGround;
}

Piece PieceBelow(const Game& game, GridPoint cell) {
    if (const Thing& thing = game.cells.things[cell]; !thing.IsNothing()) return Piece::Of(thing);
    const int terrain = game.cells.terrain[cell];
    if (IsBarred(terrain)) return Piece::OfTerrain(terrain);
    return cell == game.hero.cell ? Piece::OfHero() : Piece();
}

} // namespace

Piece Game::PieceAt(GridPoint cell) const {
    const Monster* monster = MonsterAt(cell);
    return monster ? monster->drawn : PieceBelow(*this, cell);
}

CellGrid<Piece> Game::Pieces() const {
    CellGrid<Piece> pieces;
    for (int column = 0; column < level.width; ++column) {
        for (int row = 0; row < level.height; ++row) pieces[column][row] = PieceBelow(*this, {column, row});
    }
    for (const Monster& monster : monsters) pieces[monster.cell] = monster.drawn;
    return pieces;
}

void Game::Put(GridPoint cell, const Piece& piece) {
    RemoveMonster(cell);
    Place(cell, piece);
}

void Game::PutAll(const CellGrid<Piece>& pieces) {
    monsters.clear();
    cells.things = CellGrid<Thing>(); // the last board may have been larger
    for (int column = 0; column < level.width; ++column) {
        for (int row = 0; row < level.height; ++row) Place({column, row}, pieces[column][row]);
    }
}

void Game::Place(GridPoint cell, const Piece& piece) {
    cells.things[cell] = piece.IsItem() ? Thing{piece.kind, piece.number, piece.loose} : Thing();
    if (piece.IsHero()) hero.cell = cell;
    if (!piece.IsMonster()) return;
    Monster monster;
    monster.number = ++monstersSoFar;
    monster.kind = piece.kind;
    monster.cell = cell;
    monster.drawn = piece;
    monsters.Add(monster);
}

bool Game::IsOnEdge(GridPoint cell) const {
    return cell.x == 0 || cell.y == 0 || cell.x == level.width - 1 || cell.y == level.height - 1;
}

bool Game::IsPlainFloor(GridPoint cell) const {
    return cells.things[cell].IsNothing() && !IsBarred(cells.terrain[cell]) && cell != hero.cell &&
           FindMonster(cell) == -1;
}

bool Game::IsCellBlocked(GridPoint cell) const {
    return cells.solid[cell] || IsBarred(cells.terrain[cell]) || !LetsPass(cells.things[cell].kind);
}

bool Game::IsBlocked(GridPoint cell) const {
    return IsCellBlocked(cell) || FindMonster(cell) != -1;
}

// If two monsters ever share a cell, the last one counts.
int Game::FindMonster(GridPoint cell) const {
    for (int i = monsters.Count() - 1; i >= 0; --i) {
        if (monsters[i].cell == cell) return i;
    }
    return -1;
}

const Monster* Game::MonsterAt(GridPoint cell) const {
    const int place = FindMonster(cell);
    return place == -1 ? nullptr : &monsters[place];
}

Monster* Game::MonsterAt(GridPoint cell) {
    const int place = FindMonster(cell);
    return place == -1 ? nullptr : &monsters[place];
}

void Game::RemoveMonster(GridPoint cell) {
    if (const int place = FindMonster(cell); place != -1) monsters.RemoveAt(place);
}
