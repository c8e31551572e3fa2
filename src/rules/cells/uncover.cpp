#include "rules/cells/uncover.h"

#include "data/state/game_state.h"
#include "data/state/level_data.h"
#include "engine/base/maths.h"
#include "rules/hero/ailments.h"

namespace {

// The cell itself first, then its sides and the rows below and above: he recovers in this order.
constexpr GridPoint block[9] = {{0, 0}, {-1, 0}, {1, 0}, {-1, -1}, {0, -1}, {1, -1}, {-1, 1}, {0, 1}, {1, 1}};

int Recover() {
    if (InPlay.hero.health >= InPlay.hero.healthMax) return 0;
    const int world = InPlay.worldInPlay - 1, amount = InPlay.balance.revealHeal[world];
    InPlay.hero.health = Clamp(InPlay.hero.health + static_cast<float>(amount),
                               static_cast<float>(-InPlay.balance.breakCost[world]), InPlay.hero.healthMax);
    return amount;
}

} // namespace

List<OpenedCell> Uncover(BoardCells& cells, GridPoint cell) {
    List<OpenedCell> opened;
    for (GridPoint offset : block) {
        const GridPoint next = cell + offset;
        if (!CellGrid<bool>::Has(next) || !InPlay.cells.covered[next]) continue;
        cells.Open(next);
        opened.Add({next, cell, Recover()});
    }
    return opened;
}

List<OpenedCell> UncoverAlong(BoardCells& cells, const List<GridPoint>& way) {
    List<OpenedCell> opened;
    for (int i = 0; i < way.Count() - 1; ++i) {
        for (const OpenedCell& cell : Uncover(cells, way[i])) opened.Add(cell);
    }
    return opened;
}

List<GridPoint> OpenAround(BoardCells& cells, GridPoint cell) {
    List<GridPoint> opened;
    for (GridPoint offset : block) {
        if (!CellGrid<bool>::Has(cell + offset)) continue;
        cells.Open(cell + offset);
        opened.Add(cell + offset);
    }
    return opened;
}

Look LookAround(BoardCells& cells) {
    const int firstHit = TakeFirstHit(cells.rules);
    return {firstHit, Uncover(cells, InPlay.hero.cell)};
}
