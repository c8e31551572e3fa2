#include "known_board.h"

#include "data/state/in_play.h"
#include "data/state/kinds.h"
#include "rules/cells/hidden_things.h"
#include "rules/cells/things.h"
#include "rules/cells/way.h"

#include <algorithm>
#include <cstdlib>
#include <vector>

void KnownBoard::Look() {
    for (const GridPoint cell : monsters) LookAt(cell);
    monsters.clear();
    for (const Monster& monster : InPlay.monsters) {
        if (!InPlay.Rules().monstersMove || InPlay.cells.covered[monster.cell]) continue;
        monsters.Add(monster.cell);
        LookAt(monster.cell);
    }
    // Looks at the cell of the last defeated monster, even from far away. There may be an exit.
    if (const GridPoint fallen = InPlay.foe.cell; !InPlay.cells.covered[fallen]) LookAt(fallen);
    const GridPoint hero = InPlay.hero.cell;
    for (int column = 0; column < InPlay.level.width; ++column) {
        for (int row = 0; row < InPlay.level.height; ++row) {
            const GridPoint cell = {column, row}, way = cell - hero;
            if (InPlay.cells.covered[cell]) continue;
            const bool changes = At(cell).what == What::Unknown || At(cell).what == What::Monster;
            if (changes || std::max(std::abs(way.x), std::abs(way.y)) <= 1) LookAt(cell);
        }
    }
}

void KnownBoard::LookAt(GridPoint cell) {
    const Piece there = PieceAt(cell);
    const int item = there.kind;
    const bool monster = there.IsMonster();
    At(cell).what = [&] {
        const bool hidden = monster ? IsInDisguise(InPlay, *InPlay.MonsterAt(cell))
                                    : IsHidden(InPlay, InPlay.cells.things[cell]);
        if (hidden) {
            if (monster && item == MonsterKinds::Hoard) return What::Thing;
            return InPlay.cells.solid[cell] ? What::Wall : What::Floor;
        }
        if (monster) return What::Monster; // also one in a wall
        if (InPlay.cells.solid[cell]) return What::Wall;
        if (there.IsTerrain()) return item == 2 ? What::Trap : What::Blocked;
        if (!there.IsItem() || item == ItemKinds::Message) return What::Floor;
        if (IsTalker(item)) return What::Figure;
        switch (RoleOfThing(item)) {
        case ThingRole::Trap:
        case ThingRole::Fire: return What::Trap;
        case ThingRole::Portal: return What::Portal;
        case ThingRole::Door: return What::Door;
        case ThingRole::Stand: return What::Shop;
        default: return What::Thing;
        }
    }();
}

void KnownBoard::ForgetDangers() {
    for (const GridPoint cell : dangers) At(cell).danger = false;
    dangers.clear();
}

void KnownBoard::MarkDanger(GridPoint monster, int reach) {
    for (int column = -reach; column <= reach; ++column) {
        for (int row = -reach; row <= reach; ++row) {
            const GridPoint cell = monster + GridPoint{column, row};
            if (std::abs(column) + std::abs(row) > reach || !CellGrid<bool>::Has(cell)) continue;
            At(cell).danger = true;
            dangers.Add(cell);
        }
    }
}

void KnownBoard::FindWays() {
    constexpr GridPoint sides[4] = {{1, 0}, {0, 1}, {-1, 0}, {0, -1}};
    constexpr int detour = 25; // steps that the hero walks to avoid a danger
    const GridPoint hero = InPlay.hero.cell;
    for (auto& column : seen) {
        for (Seen& cell : column) cell.distance = -1;
    }
    // Cells ordered by distance. Those beyond a danger are visited later.
    std::vector<std::vector<GridPoint>> queues(1);
    queues[0] = {hero};
    At(hero).distance = 0;
    for (std::size_t steps = 0; steps < queues.size(); ++steps) {
        for (std::size_t next = 0; next < queues[steps].size(); ++next) {
            const GridPoint cell = queues[steps][next];
            if (At(cell).distance != static_cast<int>(steps)) continue;
            // A path ends at an object, also at a hidden one. Only the hero's own cell may have one.
            const bool ends = !CanWalkOn(InPlay, cell) || At(cell).what == What::Portal;
            if (ends && cell != hero) continue;
            for (const GridPoint side : sides) {
                const GridPoint neighbour = cell + side;
                if (neighbour.x < 0 || neighbour.y < 0 || neighbour.x > 35 || neighbour.y > 31) continue;
                Seen& beside = At(neighbour);
                const int distance = static_cast<int>(steps) + (beside.danger ? detour : 1);
                if (beside.what == What::Unknown || (beside.distance >= 0 && beside.distance <= distance))
                    continue;
                beside.distance = distance;
                beside.from = cell;
                if (queues.size() <= static_cast<std::size_t>(distance))
                    queues.resize(static_cast<std::size_t>(distance) + 1);
                queues[static_cast<std::size_t>(distance)].push_back(neighbour);
            }
        }
    }
}

bool HasCovers(GridPoint cell) {
    for (int column = cell.x - 1; column <= cell.x + 1; ++column) {
        for (int row = cell.y - 1; row <= cell.y + 1; ++row) {
            if (InPlay.cells.covered[column][row]) return true;
        }
    }
    return false;
}
