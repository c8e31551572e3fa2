#include "rules/hero/deeds.h"

#include "data/state/game.h"
#include "data/state/kinds.h"
#include "data/tables/balance.h"
#include "data/tables/rule_set.h"
#include "engine/base/maths.h"
#include "rules/cells/hidden_things.h"
#include "rules/cells/things.h"
#include "rules/cells/way.h"
#include "rules/hero/hero_strength.h"
#include "rules/hero/skill_tree.h"

bool CanBreak(const Game& game, GridPoint cell) {
    if (game.MonsterAt(cell)) return false;
    const Thing& thing = game.cells.things[cell];
    return thing.IsNothing() ? game.cells.solid[cell] : IsTrap(thing.kind) && !IsHidden(game, thing);
}

Deed DeedAt(const Game& game, GridPoint cell) {
    if (game.cells.terrain[cell] == Terrains::BurningGround)
        return game.hero.strikeArmed ? Deed::BlastFire : Deed::WalkIntoFire;
    if (game.MonsterAt(cell)) return Deed::Fight;
    const bool breaks = game.hero.breakArmed && CanBreak(game, cell);
    if (!game.cells.things[cell].IsNothing()) return breaks ? Deed::ClearTrap : Deed::UseThing;
    if (game.cells.solid[cell]) return breaks ? Deed::OpenWall : Deed::BreakWall;
    return Deed::Walk;
}

void UseSkillOn(Game& game, GridPoint cell, Deed deed) {
    (deed == Deed::BlastFire ? game.hero.strikeArmed : game.hero.breakArmed) = false;
    if (deed == Deed::ClearTrap) game.cells.things[cell] = {};
    if (deed != Deed::ClearTrap) game.SetWall(cell, false);
    if (deed == Deed::BlastFire) game.SetGround(cell, 0);
}

bool HurtsAtOnce(const Game& game, GridPoint cell) {
    const int item = game.cells.things[cell].kind;
    return game.cells.terrain[cell] == Terrains::BurningGround || IsTrap(item) ||
           RoleOfThing(item) == ThingRole::Fire;
}

// Rangers pay 30 percent less, and half with the skill WallCraft.
int BreakLoss(const Game& game) {
    const int cost = BalanceOf(game).breakCost[game.worldInPlay - 1];
    if (game.hero.heroClass != HeroKinds::Ranger) return cost;
    return HasLearned(game, Skills::WallCraft) ? cost / 2 : cost - PercentUp(static_cast<float>(cost), 30);
}

Departure SetOut(Game& game, const List<GridPoint>& way) {
    const Deed deed = DeedAt(game, way.back());
    const int last = way.Count() - 1;
    Departure departure = {.steps = deed == Deed::UseThing && !LetsIn(game, way.back()) ? last - 1 : last,
                           .opened = UncoverAlong(game, way)};
    // The last turn counts even if the hero stays before a closed door. The old fire does not hurt in it if a
    // new one starts there. Water inside a wall can't put it out.
    departure.ailments += TickPoison(game, last);
    departure.ailments += TickAtCell(game, way[deed == Deed::BreakWall ? last - 1 : last],
                                     deed == Deed::WalkIntoFire ? last - 1 : last);
    return departure;
}

AilmentTurn SufferOnWay(Game& game, const List<GridPoint>& way, int steps) {
    AilmentTurn turn = TickPoison(game, steps);
    for (int i = 1; i <= steps; ++i) turn += TickAtCell(game, way[i], 1);
    return turn;
}
