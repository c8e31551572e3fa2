#include "rules/fight/fight.h"

#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "data/state/level_data.h"
#include "rules/fight/die_faces.h"
#include "rules/fight/foe_strength.h"
#include "rules/hero/hero_strength.h"
#include "rules/monsters/monster_states.h"

#include <cstdlib>
#include <utility>

namespace {

using namespace MonsterKinds;

// What the hero has learned about this kind; it counts as long as the fight.
int FocusSteps(int kind) {
    if (kind == Cursing && InPlay.hero.focusOnKind5) return 2;
    return (kind == Venomous && InPlay.hero.focusOnKind4) || (kind == EasyPrey && InPlay.hero.focusOnKind1);
}

// What lies where it stood comes to light again.
void MoveFoe(BoardCells& cells, GridPoint to) {
    const GridPoint from = InPlay.foe.Cell;
    const Piece below = std::exchange(InPlay.fight.Below, InPlay.cells.pieces[to]);
    cells.MoveMonster(from, to);
    cells.Put(from, below);
    InPlay.foe.Cell = to;
}

} // namespace

int ReachOfHero() {
    return InPlay.hero.reach[InPlay.hero.heroClass] + (InPlay.hero.reachesFarther ? 1 : 0);
}

bool InReach(GridPoint hero, GridPoint monster) {
    const int columns = std::abs(monster.x - hero.x), rows = std::abs(monster.y - hero.y);
    const int distance = columns + rows;
    return (columns == 0 || rows == 0) && distance > 0 && distance <= ReachOfHero() + 1;
}

bool BeginFight(BoardCells& cells, GridPoint cell, const List<GridPoint>& way) {
    const std::optional<Foe> foe = MeasureFoe(cells, cell);
    if (!foe) return false;
    InPlay.foe = *foe;
    InPlay.fight = {.On = true, .FirstBlow = true, .Way = way, .Home = cell};
    if (cells.rules.DiceFights) InPlay.fight.MonsterDice = DrawMonsterDice(cells.monsters[foe->Entry].Tier);
    InPlay.hero.reachesFarther = InPlay.hero.unseen = false;
    ChangeAttack(cells.rules, FocusSteps(foe->Kind));
    return true;
}

bool ComeNearer(BoardCells& cells) {
    List<GridPoint>& way = InPlay.fight.Way;
    if (way.empty()) return false;
    MoveFoe(cells, way[0]);
    way.RemoveAt(0);
    if (cells.rules.MonstersMove && InPlay.fight.Below.IsFree()) InPlay.fight.Home = InPlay.foe.Cell;
    return true;
}

void EndFight(BoardCells& cells) {
    if (MonsterEntry* entry = cells.MonsterAt(InPlay.foe.Cell)) entry->Health = InPlay.foe.Health;
    InPlay.fight = {};
    ChangeAttack(cells.rules, -FocusSteps(InPlay.foe.Kind));
}

void BreakOffFight(BoardCells& cells) {
    if (InPlay.foe.Cell != InPlay.fight.Home) MoveFoe(cells, InPlay.fight.Home);
    EndFight(cells);
    if (MonsterEntry* monster = cells.MonsterAt(InPlay.foe.Cell)) monster->State = MonsterStates::Alert;
}
