#include "rules/cells/hidden_things.h"

#include "data/levels/separators.h"
#include "data/state/game.h"
#include "data/state/kinds.h"
#include "data/tables/rule_set.h"
#include "engine/base/text.h"

#include <cstdlib>

using namespace HeroKinds;

List<GridPoint> CellsInLight(const Game& game) {
    constexpr int reach = 2;
    List<GridPoint> cells;
    for (const std::string& torch : game.litCells) {
        GridPoint middle;
        const std::size_t end = torch.find(Separators::Kind);
        if (end == std::string::npos || !TryParseInt(torch.substr(0, end), middle.x) ||
            !TryParseInt(torch.substr(end + 1), middle.y))
            continue;
        for (int column = -reach; column <= reach; ++column) {
            for (int row = -reach; row <= reach; ++row) {
                const GridPoint cell = middle + GridPoint{column, row};
                if (std::abs(column) + std::abs(row) <= reach && CellGrid<bool>::Has(cell)) cells.Add(cell);
            }
        }
    }
    return cells;
}

bool SeesCell(const Game& game, GridPoint cell) {
    return !game.cells.covered[cell] || CellsInLight(game).Contains(cell);
}

bool SeesTrap(const Game& game, int item) {
    return game.hero.heroClass == KindOfThing(item).seenBy || game.hero.bonuses.seesAll;
}

bool SeesMonster(const Game& game, int kind) {
    return kind == MonsterKinds::Hoard ? game.hero.heroClass == Rogue
                                       : kind != MonsterKinds::WallFace || game.hero.heroClass == Warrior;
}

bool IsInDisguise(const Game& game, const Monster& monster) {
    return !monster.met && !SeesMonster(game, monster.kind);
}

bool IsHidden(const Game& game, const Thing& thing) {
    if (!game.Rules().hidesThings) return false;
    return (IsTrap(thing.kind) || RoleOfThing(thing.kind) == ThingRole::Fire) && !SeesTrap(game, thing.kind);
}

Game AsSeen(Game game, GridPoint cell) {
    if (IsHidden(game, game.cells.things[cell])) game.cells.things[cell] = {};
    for (const Monster& monster : game.monsters) {
        if (game.cells.covered[monster.cell] || !IsInDisguise(game, monster)) continue;
        if (monster.kind == MonsterKinds::WallFace)
            game.SetWall(monster.cell, true);
        else
            game.cells.things[monster.cell] = {ItemKinds::Coins};
    }
    const auto isUnknown = [&](const Monster& monster) {
        return !monster.met && (game.cells.covered[monster.cell] || IsInDisguise(game, monster));
    };
    std::erase_if(game.monsters, isUnknown);
    return game;
}

bool IsShownBySeeItems(const Game& game, const Thing& thing) {
    if (thing.kind == ItemKinds::Giver && !game.Rules().showsGivers) return false;
    return !thing.IsNothing() && !IsHidden(game, thing) && thing.kind != ItemKinds::Message &&
           !IsForBag(thing.kind);
}
