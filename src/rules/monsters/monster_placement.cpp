#include "rules/monsters/monster_placement.h"

#include "data/state/cell.h"
#include "data/state/game.h"
#include "data/state/kinds.h"
#include "data/tables/rule_set.h"
#include "engine/base/maths.h"
#include "rules/cells/spiral_cells.h"
#include "rules/cells/things.h"

#include <deque>

namespace {

// The highest monster level of each ring except the last.
List<int> LevelsOfRings(const Game& game) {
    const auto boss = static_cast<float>(game.level.bossLevel);
    List<int> levels;
    if (game.level.sizeCode == 1) {
        for (const float part : {1.0f, 2.0f}) levels.Add(RoundToInt(boss / 3 * part));
    } else if (game.level.sizeCode == 2) {
        for (const float part : {1.0f, 2.0f, 3.5f, 4.5f, 5.5f}) levels.Add(CeilToInt(boss / 6 * part) - 1);
    } else {
        for (const float part : {1.0f, 1.8f, 2.5f, 3.0f, 3.6f, 4.2f, 4.8f, 5.4f})
            levels.Add(RoundToInt(boss / 6 * part) + game.Rules().nineBandOffset);
    }
    return levels;
}

bool IsOpenGround(const Game& game, GridPoint cell) {
    const int ground = game.cells.terrain[cell];
    return !game.cells.solid[cell] && ground != Terrains::Barrier && ground != Terrains::BurningGround;
}

// All cells that the hero can reach sooner or later. Only rock stops him for good.
CellGrid<bool> WithinReach(const Game& game) {
    CellGrid<bool> reached;
    std::deque<GridPoint> next = {game.hero.cell};
    for (; !next.empty(); next.pop_front()) {
        const GridPoint cell = next.front();
        if (reached[cell] || game.cells.terrain[cell] == Terrains::Barrier) continue;
        reached[cell] = true;
        for (const GridPoint step : {GridPoint{1, 0}, {-1, 0}, {0, 1}, {0, -1}}) {
            if (CellGrid<bool>::Has(cell + step)) next.push_back(cell + step);
        }
        const int thing = game.cells.things[cell].kind;
        if (const std::optional<GridPoint> beyond = PortalBeyond(game, thing)) next.push_back(*beyond);
    }
    return reached;
}

// Takes all loose pieces off the board. Returns the cells that are free then, nearest to the hero first.
List<GridPoint> Lift(const Game& game, CellGrid<Piece>& pieces, std::deque<Piece>& monsters,
                     std::deque<Piece>& things) {
    CellGrid<bool> free;
    for (int column = 1; column < game.level.width - 1; ++column) {
        for (int row = 1; row < game.level.height - 1; ++row) {
            const GridPoint cell = {column, row};
            const Piece there = pieces[cell];
            const bool piece = there.IsMonster() || there.IsItem();
            free[cell] =
                IsOpenGround(game, cell) && (piece ? MonsterPlacement::IsLoose(there) : !there.IsHero());
            if (!piece || !free[cell]) continue;
            (there.IsMonster() ? monsters : things).push_back(there);
            pieces[cell] = {};
        }
    }
    const CellGrid<bool> reached = WithinReach(game);
    List<GridPoint> cells, others;
    for (const GridPoint cell : SpiralCells(game.hero.cell, game.level.width, game.level.height)) {
        if (free[cell]) (reached[cell] ? cells : others).Add(cell);
    }
    for (const GridPoint cell : others) { // cells out of reach, only if there are too few others
        if (cells.Count() < static_cast<int>(monsters.size() + things.size())) cells.Add(cell);
    }
    return cells;
}

} // namespace

bool MonsterPlacement::IsLoose(const Piece& piece) {
    // For a person, `loose` says who it is.
    const bool person = piece.IsMonster() && piece.kind == MonsterKinds::Person;
    return piece.loose == 1 && !person;
}

void MonsterPlacement::Place(Game& game) {
    CellGrid<Piece> pieces = game.Pieces();
    std::deque<Piece> monsters, things;
    List<GridPoint> cells = Lift(game, pieces, monsters, things);
    const List<int> levels = LevelsOfRings(game);
    const int rings = levels.Count() + 1;
    const auto putOn = [&](int place, std::deque<Piece>& lifted) {
        pieces[cells[place - 1]] = lifted.front();
        lifted.pop_front();
        cells.RemoveAt(place - 1);
    };

    // There is room for all pieces, because each of them left a free cell behind.
    while (!monsters.empty() || !things.empty()) {
        const int count = cells.Count(), width = (count + rings - 1) / rings;
        const auto endOf = [&](int ring) { // counted from 1, like the rings
            return ring == 1 ? width : Clamp(ring * width, 1, std::max(count - 1, 1));
        };
        if (!monsters.empty()) {
            int ring = 1;
            while (ring < rings && monsters.front().level > levels[ring - 1]) ++ring;
            putOn(ring == 1 ? game.luck.Range(1, endOf(1)) : game.luck.Range(endOf(ring - 1), endOf(ring)),
                  monsters);
        }
        if (!things.empty()) putOn(game.luck.Range(1, std::min(endOf(rings), cells.Count())), things);
    }
    game.PutAll(pieces);
}
