#include "rules/fight/fight.h"

#include "data/state/game.h"
#include "data/state/kinds.h"
#include "data/tables/board_tables.h"
#include "data/tables/rule_set.h"
#include "rules/fight/die_faces.h"
#include "rules/fight/foe_strength.h"
#include "rules/hero/hero_strength.h"
#include "rules/monsters/monster_states.h"

#include <algorithm>
#include <cstdlib>

namespace {

// A damaged file may have no dice.
void ResumeDice(Fight& fight, const List<int>& saved) {
    constexpr int steps = 4, mostSteps = 20;
    if (saved.Count() < steps) return;
    const auto step = [&](int place) { return Clamp(saved[place], -mostSteps, mostSteps); };
    fight.steps = {step(0), step(1), step(2), step(3)};
    ThrownSides sides;
    if (saved.Count() != steps + sides.Count()) return;
    for (int i = 0; i < sides.Count(); ++i) sides[i] = Clamp(saved[steps + i], 1, 6);
    fight.landed = sides;
}

// The hero may have changed his gear since the fight began.
void ResumeBonuses(Foe& foe, const List<int>& saved) {
    constexpr int most = 20;
    if (saved.Count() != 2) return;
    foe.attackBonus = Clamp(saved[0], -most, most);
    foe.defenceBonus = Clamp(saved[1], -most, most);
}

} // namespace

int ReachOfHero(const Game& game) {
    return game.hero.bonuses.reach + (game.hero.reachesFarther ? 1 : 0);
}

bool InReach(const Game& game, GridPoint hero, GridPoint monster) {
    const int columns = std::abs(monster.x - hero.x), rows = std::abs(monster.y - hero.y);
    const int distance = columns + rows;
    return (columns == 0 || rows == 0) && distance > 0 && distance <= ReachOfHero(game) + 1;
}

bool BeginFight(Game& game, GridPoint cell, const List<GridPoint>& way) {
    const std::optional<Foe> foe = MeasureFoe(game, cell);
    if (!foe) return false;
    game.foe = *foe;
    game.fight = {.on = true, .firstBlow = true, .way = way, .home = cell, .healthBefore = game.hero.health};
    if (game.Rules().diceFights) game.fight.monsterDice = DrawMonsterDice(game, foe->tier);
    game.MonsterAt(cell)->met = true;
    game.hero.reachesFarther = game.hero.unseen = false;
    RecomputeHero(game);
    return true;
}

bool ComeNearer(Game& game) {
    List<GridPoint>& way = game.fight.way;
    if (way.empty()) return false;
    MoveFoe(game, way[0]);
    way.RemoveAt(0);
    return true;
}

void MoveFoe(Game& game, GridPoint to) {
    if (Monster* monster = game.MonsterAt(game.foe.cell)) monster->cell = to;
    game.foe.cell = to;
    if (game.Rules().monstersMove && game.cells.things[to].IsNothing()) game.fight.home = to;
}

void EndFight(Game& game) {
    if (Monster* entry = game.MonsterAt(game.foe.cell)) entry->health = game.foe.health;
    game.fight = {};
    RecomputeHero(game);
}

void BreakOffFight(Game& game) {
    if (game.foe.cell != game.fight.home) MoveFoe(game, game.fight.home);
    EndFight(game);
    if (Monster* monster = game.MonsterAt(game.foe.cell)) monster->state = MonsterStates::Alert;
}

void SaveFight(const Game& game, SavedMonsters& saved) {
    const Fight& fight = game.fight;
    saved.fight = saved.fightDice = saved.fightBonuses = {};
    if (!fight.on) return;
    saved.fight = {fight.firstBlow, fight.opens,  game.foe.poisoned, fight.monsterDice,
                   fight.home.x,    fight.home.y, game.foe.cell.x,   game.foe.cell.y};
    for (const GridPoint cell : fight.way) saved.fight.insert(saved.fight.end(), {cell.x, cell.y});
    saved.fightBonuses = {game.foe.attackBonus, game.foe.defenceBonus};
    const FightSteps& steps = fight.steps;
    saved.fightDice = {steps.heroAttack, steps.heroDefence, steps.monsterAttack, steps.monsterDefence};
    if (fight.landed)
        saved.fightDice.insert(saved.fightDice.end(), fight.landed->begin(), fight.landed->end());
}

void ResumeFight(Game& game, const SavedMonsters& saved) {
    constexpr int home = 4, cells = 8;
    const List<int>& fight = saved.fight;
    if (fight.Count() < cells || fight.Count() % 2 != 0) return;
    List<GridPoint> places; // the monster's home, its present cell, and the rest of its way
    for (int i = home; i < fight.Count(); i += 2) places.Add({fight[i], fight[i + 1]});
    const auto isOnBoard = [](GridPoint cell) { return CellGrid<bool>::Has(cell); };
    if (!std::ranges::all_of(places, isOnBoard)) return;
    const std::optional<Foe> foe = MeasureFoe(game, places[0]);
    if (!foe) return;
    game.foe = *foe;
    game.foe.poisoned = fight[2] != 0;
    ResumeBonuses(game.foe, saved.fightBonuses);
    game.fight = {.on = true,
                  .firstBlow = fight[0] != 0,
                  .way = List<GridPoint>(places.begin() + 2, places.end()),
                  .opens = fight[1] != 0,
                  .monsterDice = Clamp(fight[3], 0, BoardTables::MonsterDice.Count() - 1),
                  .healthBefore = game.hero.health};
    ResumeDice(game.fight, saved.fightDice);
    game.MonsterAt(places[0])->met = true;
    MoveFoe(game, places[1]);
    game.fight.home = places[0];
    RecomputeFoe(game, game.foe);
    RecomputeHero(game);
}
