#include "rules/cells/uncover.h"

#include "data/state/game.h"
#include "data/tables/balance.h"
#include "engine/base/maths.h"
#include "rules/hero/ailments.h"

namespace {

// The cell itself first, then its sides and the rows below and above. The hero heals in this order.
constexpr GridPoint block[9] = {{0, 0}, {-1, 0}, {1, 0}, {-1, -1}, {0, -1}, {1, -1}, {-1, 1}, {0, 1}, {1, 1}};

int Recover(Game& game) {
    if (game.hero.health >= game.hero.healthMax) return 0;
    const int world = game.worldInPlay - 1, amount = BalanceOf(game).revealHeal[world];
    game.hero.health = Clamp(game.hero.health + static_cast<float>(amount),
                             static_cast<float>(-BalanceOf(game).breakCost[world]), game.hero.healthMax);
    return amount;
}

} // namespace

List<OpenedCell> Uncover(Game& game, GridPoint cell) {
    List<OpenedCell> opened;
    for (GridPoint offset : block) {
        const GridPoint next = cell + offset;
        if (!CellGrid<bool>::Has(next) || !game.cells.covered[next]) continue;
        game.Open(next);
        opened.Add({next, cell, Recover(game)});
    }
    return opened;
}

List<OpenedCell> UncoverAlong(Game& game, const List<GridPoint>& way) {
    List<OpenedCell> opened;
    for (int i = 0; i < way.Count() - 1; ++i) {
        for (const OpenedCell& cell : Uncover(game, way[i])) opened.Add(cell);
    }
    return opened;
}

List<GridPoint> OpenAround(Game& game, GridPoint cell) {
    List<GridPoint> opened;
    for (GridPoint offset : block) {
        if (!CellGrid<bool>::Has(cell + offset)) continue;
        game.Open(cell + offset);
        opened.Add(cell + offset);
    }
    return opened;
}

Uncovered UncoverAroundHero(Game& game) {
    const int firstHit = TakeFirstHit(game);
    return {firstHit, Uncover(game, game.hero.cell)};
}
