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
    if (kind == Cursing && GameState.FocusOnKind5) return 2;
    return (kind == Venomous && GameState.FocusOnKind4) || (kind == EasyPrey && GameState.FocusOnKind1);
}

// What lies where it stood comes to light again.
void MoveFoe(BoardCells& cells, GridPoint to) {
    const GridPoint from = GameState.Foe.Cell;
    const std::string below = std::exchange(GameState.Fight.Below, LevelData.CellText[to]);
    cells.MoveMonster(from, to);
    cells.PutText(from, below);
    GameState.Foe.Cell = to;
}

} // namespace

int ReachOfHero() {
    return LevelData.HeroReach[GameState.HeroClass] + (GameState.ReachActionArmed ? 1 : 0);
}

bool InReach(GridPoint hero, GridPoint monster) {
    const int columns = std::abs(monster.x - hero.x), rows = std::abs(monster.y - hero.y);
    const int distance = columns + rows;
    return (columns == 0 || rows == 0) && distance > 0 && distance <= ReachOfHero() + 1;
}

bool BeginFight(BoardCells& cells, GridPoint cell, const List<GridPoint>& way) {
    const std::optional<Foe> foe = MeasureFoe(cells, cell);
    if (!foe) return false;
    GameState.Foe = *foe;
    GameState.Fight = {.On = true, .FirstBlow = true, .Way = way, .Home = cell, .Below = cells.FreeText()};
    if (cells.rules.DiceFights)
        GameState.Fight.MonsterDice = DrawMonsterDice(cells.monsters[foe->Entry].Tier);
    GameState.ReachActionArmed = GameState.HeroUnseen = false;
    ChangeAttack(cells.rules, FocusSteps(foe->Kind));
    return true;
}

bool ComeNearer(BoardCells& cells) {
    List<GridPoint>& way = GameState.Fight.Way;
    if (way.empty()) return false;
    MoveFoe(cells, way[0]);
    way.RemoveAt(0);
    if (cells.rules.MonstersMove && ParseCell(GameState.Fight.Below).IsFree())
        GameState.Fight.Home = GameState.Foe.Cell;
    return true;
}

void EndFight(BoardCells& cells) {
    if (MonsterEntry* entry = cells.MonsterAt(GameState.Foe.Cell)) entry->Health = GameState.Foe.Health;
    GameState.Fight = {};
    ChangeAttack(cells.rules, -FocusSteps(GameState.Foe.Kind));
}

void BreakOffFight(BoardCells& cells) {
    if (GameState.Foe.Cell != GameState.Fight.Home) MoveFoe(cells, GameState.Fight.Home);
    EndFight(cells);
    if (MonsterEntry* monster = cells.MonsterAt(GameState.Foe.Cell)) monster->State = MonsterStates::Alert;
}
