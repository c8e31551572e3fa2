#include "rules/cells/way.h"

#include "data/state/game.h"
#include "data/state/kinds.h"
#include "data/tables/rule_set.h"
#include "rules/fight/fight.h"

namespace {

// Rock can't be entered. Everything else that blocks a way can at least be its last cell.
bool IsRock(const Game& game, GridPoint cell) {
    return game.cells.terrain[cell] == Terrains::Barrier;
}

} // namespace

bool CanWalkOn(const Game& game, GridPoint cell) {
    return !game.cells.covered[cell] && !game.IsBlocked(cell);
}

PathGrid WaysOf(const Game& game) {
    PathGrid ways;
    for (int column = 0; column < game.level.width; ++column) {
        for (int row = 0; row < game.level.height; ++row) {
            const GridPoint cell = {column, row};
            if (game.cells.covered[cell] || game.IsCellBlocked(cell)) ways.Block(cell);
        }
    }
    for (const Monster& monster : game.monsters) ways.Block(monster.cell);
    return ways;
}

List<GridPoint> FindWay(const Game& game, GridPoint goal) {
    const GridPoint hero = game.hero.cell;
    if (goal == hero || game.cells.covered[goal] || IsRock(game, goal)) return {};
    const List<GridPoint> route = PathFinder::Find(WaysOf(game), hero, goal);
    if (route.empty()) return {};

    // If the first step of the path is diagonal, the hero goes round the corner.
    List<GridPoint> way = {hero};
    const GridPoint move = route[1] - hero;
    if (move.x != 0 && move.y != 0) {
        const GridPoint beside = {hero.x + move.x, hero.y}, above = {hero.x, hero.y + move.y};
        if (CanWalkOn(game, beside))
            way.Add(beside);
        else if (CanWalkOn(game, above))
            way.Add(above);
        else
            return {};
    }
    for (int i = 1; i < route.Count(); ++i) way.Add(route[i]);
    return way;
}

int StopBefore(const Game& game, const List<GridPoint>& way) {
    const int last = way.Count() - 1;
    const GridPoint direction = way[last] - way[last - 1];
    int stop = last - 1;
    for (int left = ReachOfHero(game); left > 0 && stop > 0; --left, --stop) {
        if (way[stop] - way[stop - 1] != direction || game.cells.solid[way[stop]]) break;
    }
    return stop;
}

bool StrikesOver(const Game& game, const List<GridPoint>& way) {
    return !game.Rules().monstersMove && game.MonsterAt(way.back()) &&
           InReach(game, way.front(), way.back()) && StopBefore(game, way) > 0;
}

List<GridPoint> GroundBetween(const Game& game, const List<GridPoint>& way) {
    List<GridPoint> ground;
    const int stop = StopBefore(game, way);
    for (int step = way.Count() - 2; step > stop; --step) ground.Add(way[step]);
    return ground;
}
