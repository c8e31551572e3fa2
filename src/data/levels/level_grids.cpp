#include "data/levels/level_grids.h"

#include "data/state/kinds.h"

#include <algorithm>

void ClearBoard(Game& game) {
    RemovePieces(game);
    for (int column = 0; column < game.level.width; ++column) {
        for (int row = 0; row < game.level.height; ++row) {
            game.cells.solid[column][row] = false;
            game.cells.terrain[column][row] = 0;
        }
    }
    ClearEdge(game);
    CoverBoard(game);
    game.hero.cell = {2, 2};
}

void RemovePieces(Game& game) {
    game.cells.things = CellGrid<Thing>();
    game.monsters.clear();
}

void ClearEdge(Game& game) {
    for (int column = 0; column < game.level.width; ++column) {
        for (int row = 0; row < game.level.height; ++row) {
            const GridPoint cell = {column, row};
            if (!game.IsOnEdge(cell)) continue;
            game.Put(cell, {});
            game.SetGround(cell, Terrains::Barrier);
        }
    }
}

void CoverBoard(Game& game) {
    for (int column = 0; column < game.level.width; ++column) {
        for (int row = 0; row < game.level.height; ++row) game.cells.covered[column][row] = true;
    }
}

void FindBoss(Game& game) {
    game.level.bossLevel = 1;
    for (const Monster& monster : game.monsters)
        game.level.bossLevel = std::max(game.level.bossLevel, monster.drawn.level);
    for (const Monster& monster : game.monsters) {
        if (monster.drawn.level != game.level.bossLevel) continue;
        if (monster.kind == MonsterKinds::Giant) game.level.style = 1;
        if (monster.kind == MonsterKinds::Shadow) game.level.style = 2;
    }
}
