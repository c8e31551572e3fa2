#include "rules/hero/deeds.h"

#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "data/state/level_data.h"
#include "engine/base/maths.h"
#include "rules/cells/hidden_things.h"
#include "rules/cells/things.h"
#include "rules/cells/way.h"
#include "rules/hero/hero_strength.h"

namespace {

void Add(AilmentTurn& sum, const AilmentTurn& turn) {
    sum.loss += turn.loss;
    sum.poisonOver |= turn.poisonOver;
    sum.fireOut |= turn.fireOut;
    sum.quenched |= turn.quenched;
}

void PassPortal(BoardCells& cells, int item) {
    if (item < ItemKinds::FirstPortal || item > ItemKinds::LastPortal) return;
    const auto goal = PortalBeyond(item);
    if (!goal) return;
    cells.MoveHero(*goal);
    LookAround(cells);
}

// The walk to a fight, and what ails him when it begins; blows are not foretold.
void GoToFight(BoardCells& cells, const List<GridPoint>& way) {
    const int stop = StopBefore(way);
    UncoverAlong(cells, way);
    if (stop > 0) {
        SufferOnWay(cells.rules, way, stop);
        cells.MoveHero(way[stop]);
        TakeWayLosses(cells.rules);
        LookAround(cells);
        if (InPlay.hero.health <= 0) return;
    }
    InPlay.fight.On = true;
    TickAilments(cells.rules, 1);
}

} // namespace

bool CanBreak(const RuleSet& rules, GridPoint cell) {
    const Piece there = PieceAt(cell);
    if (there.IsItem()) return IsTrap(there.kind) && !IsHidden(rules, there);
    return !there.IsMonster() && InPlay.cells.solid[cell];
}

Deed DeedAt(const RuleSet& rules, GridPoint cell) {
    const Piece there = PieceAt(cell);
    if (InPlay.cells.terrain[cell] == Terrains::BurningGround)
        return InPlay.hero.strikeArmed ? Deed::BlastFire : Deed::WalkIntoFire;
    if (there.IsMonster()) return Deed::Fight;
    const bool breaks = InPlay.hero.breakArmed && CanBreak(rules, cell);
    if (there.IsItem()) return breaks ? Deed::ClearTrap : Deed::UseThing;
    if (InPlay.cells.solid[cell]) return breaks ? Deed::OpenWall : Deed::BreakWall;
    return Deed::Walk;
}

void UseSkillOn(BoardCells& cells, GridPoint cell, Deed deed) {
    (deed == Deed::BlastFire ? InPlay.hero.strikeArmed : InPlay.hero.breakArmed) = false;
    if (deed != Deed::OpenWall) cells.Clear(cell);
    if (deed != Deed::ClearTrap) cells.SetWall(cell, false);
    if (deed == Deed::BlastFire) cells.SetGround(cell, 0);
}

bool HurtsAtOnce(GridPoint cell) {
    const Piece there = PieceAt(cell);
    const int item = there.IsItem() ? there.kind : -1;
    return InPlay.cells.terrain[cell] == Terrains::BurningGround || IsTrap(item) ||
           item == ItemKinds::FireSource;
}

// The second class knows how to strike.
int BreakLoss() {
    const int cost = InPlay.balance.breakCost[InPlay.worldInPlay - 1];
    if (InPlay.hero.heroClass != 1) return cost;
    return InPlay.hero.breakCostHalved ? cost / 2 : cost - PercentUp(static_cast<float>(cost), 30);
}

Departure SetOut(BoardCells& cells, const List<GridPoint>& way) {
    const Deed deed = DeedAt(cells.rules, way.back());
    const int last = way.Count() - 1;
    Departure departure = {.steps = deed == Deed::UseThing && !LetsIn(way.back()) ? last - 1 : last,
                           .opened = UncoverAlong(cells, way)};
    // A new fire does not wait for the old one, and in a wall there is no water.
    const int steps = departure.steps, burning = deed == Deed::WalkIntoFire ? steps - 1 : steps;
    Add(departure.ailments, TickPoison(cells.rules, steps));
    Add(departure.ailments,
        TickAtCell(cells.rules, way[deed == Deed::BreakWall ? steps - 1 : steps], burning));
    return departure;
}

AilmentTurn SufferOnWay(const RuleSet& rules, const List<GridPoint>& way, int steps) {
    AilmentTurn turn = TickPoison(rules, steps);
    for (int i = 1; i <= steps; ++i) Add(turn, TickAtCell(rules, way[i], 1));
    return turn;
}

void GoAtOnce(BoardCells& cells, const List<GridPoint>& way) {
    const GridPoint goal = way.back();
    const Deed deed = DeedAt(cells.rules, goal);
    if (deed == Deed::Fight) return GoToFight(cells, way);
    if (deed >= Deed::OpenWall) return UseSkillOn(cells, goal, deed);
    const int item = PieceAt(goal).kind;
    const bool enters = deed != Deed::UseThing || LetsIn(goal);
    // Where monsters have turns he looks around with every step, elsewhere when he has arrived.
    const bool looksFirst = cells.rules.MonstersMove && !HurtsAtOnce(goal);

    const Departure departure = SetOut(cells, way);
    if (deed == Deed::BreakWall) LoseHealth(cells.rules, BreakLoss(), EndCauses::None);
    for (int i = 1; i <= departure.steps; ++i) cells.MoveHero(way[i]);
    if (looksFirst) LookAround(cells);
    if (deed == Deed::WalkIntoFire) CatchFire();
    if (deed == Deed::UseThing && enters) UseThing(cells, goal, item);
    TakeWayLosses(cells.rules);
    LookAround(cells);
    if (deed == Deed::BreakWall) cells.SetWall(goal, false);
    if (deed == Deed::UseThing && InPlay.hero.health > 0) PassPortal(cells, item);
}

bool IsHisEnd(BoardCells& cells, const List<GridPoint>& way) {
    if (way.Count() < 2) return false;
    Game trial = cells;
    GoAtOnce(trial, way);
    return trial.hero.health <= 0;
}

bool IsHisEnd(BoardCells& cells, GridPoint cell) {
    return IsHisEnd(cells, FindWay(cells, cell));
}
