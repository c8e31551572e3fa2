#include "rules/monsters/monster_states.h"

#include "data/state/game.h"
#include "data/state/kinds.h"
#include "data/tables/monster_catalogue.h"

namespace {

using namespace MonsterStates;
using namespace MonsterKinds;

// Turns without seeing the hero until a monster calms down.
constexpr int alertTurns = 3, watchTurns = 3, huntTurns = 5;

bool CanWake(int kind) {
    return kind < Hoard || KindOfMonster(kind).leads;
}
bool CanWalk(int kind) {
    return kind != Hoard && kind != WallFace;
}

int Sign(int value) {
    return (value > 0) - (value < 0);
}

// No cover, wall or thing is on the cell.
bool IsFloor(const Game& game, GridPoint cell) {
    return !game.cells.covered[cell] && !game.cells.solid[cell] && game.IsPlainFloor(cell);
}

void Enter(Monster& monster, State state) {
    monster.state = state;
    monster.stateTurns = state == Alert      ? alertTurns
                         : state == Watching ? watchTurns
                         : state == Hunting  ? huntTurns
                                             : 0;
}

// Counts a turn without seeing the hero. The state changes when the count reaches 0; a monster that starts
// with 0 keeps its state.
bool LosesHim(Monster& monster, State next) {
    if (--monster.stateTurns != 0) return false;
    Enter(monster, next);
    return true;
}

} // namespace

GridPoint MonsterStates::SightOfHero(const Game& game, GridPoint monster) {
    const GridPoint way = game.hero.cell - monster;
    if (way.x != 0 && way.y != 0) return {};
    const GridPoint step = {Sign(way.x), Sign(way.y)};
    for (GridPoint cell = monster + step; cell != game.hero.cell; cell = cell + step) {
        if (!IsFloor(game, cell)) return {};
    }
    return step;
}

List<Change> MonsterStates::Advance(Game& game) {
    List<Change> changes;
    for (Monster& monster : game.monsters) monster.readyToStrike = false;
    if (game.hero.unseen) return changes;

    const bool neverRests = game.level.style != 0;
    for (int i = 0; i < game.monsters.Count(); ++i) {
        Monster& monster = game.monsters[i];
        if (game.cells.covered[monster.cell]) continue;
        if (monster.state == Idle) {
            if (!CanWake(monster.kind) || SquaredDistance(monster.cell, game.hero.cell) != 1) continue;
            Enter(monster, Alert);
            changes.Add({i, false});
            continue;
        }
        const GridPoint sight = SightOfHero(game, monster.cell);
        const bool sees = sight != GridPoint();
        if (monster.state != Hunting) {
            if (sees)
                Enter(monster, monster.state == Alert ? Watching : Hunting);
            else if (neverRests || !LosesHim(monster, Idle))
                continue;
            changes.Add({i, false});
        } else if (!sees) {
            if (LosesHim(monster, Watching)) changes.Add({i, false});
        } else if (monster.cell + sight == game.hero.cell) {
            monster.readyToStrike = true;
            monster.stateTurns = 0;
        } else if (CanWalk(monster.kind)) {
            monster.cell = monster.cell + sight;
            changes.Add({i, true});
        }
    }
    return changes;
}

// If several monsters are ready to strike, the last one attacks.
int MonsterStates::FindAttacker(const Game& game) {
    for (int i = game.monsters.Count() - 1; i >= 0; --i) {
        if (game.monsters[i].readyToStrike) return i;
    }
    return -1;
}
