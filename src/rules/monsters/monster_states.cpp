#include "rules/monsters/monster_states.h"

#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "data/state/level_data.h"

namespace {

using namespace MonsterStates;
using namespace MonsterKinds;

bool CanWake(int kind) {
    return kind < InDisguise || kind == Burning || kind == Dreadful;
}
bool CanWalk(int kind) {
    return kind != InDisguise && kind != InWalls;
}

int Sign(int value) {
    return (value > 0) - (value < 0);
}

// Nothing lies there: neither cover nor wall nor thing.
bool IsFloor(GridPoint cell) {
    return !InPlay.cells.covered[cell] && !InPlay.cells.solid[cell] &&
           PieceAt(cell).IsFree();
}

void Enter(MonsterEntry& monster, State state) {
    monster.State = state;
    monster.StateTurns = state == Alert      ? InPlay.alertTurns
                         : state == Watching ? InPlay.followTurns
                         : state == Hunting  ? InPlay.huntTurns
                                             : 0;
}

// One turn without a sight of him. Only a count that ends at 0 leads back: who was never given any stays.
bool LosesHim(MonsterEntry& monster, State next) {
    if (--monster.StateTurns != 0) return false;
    Enter(monster, next);
    return true;
}

} // namespace

GridPoint MonsterStates::SightOfHero(GridPoint monster) {
    const GridPoint way = InPlay.hero.cell - monster;
    if (way.x != 0 && way.y != 0) return {};
    const GridPoint step = {Sign(way.x), Sign(way.y)};
    for (GridPoint cell = monster + step; cell != InPlay.hero.cell; cell = cell + step) {
        if (!IsFloor(cell)) return {};
    }
    return step;
}

List<Change> MonsterStates::Advance(BoardCells& cells, bool heroIsHeld) {
    List<Change> changes;
    for (MonsterEntry& monster : cells.monsters) monster.ReadyToStrike = false;
    if (heroIsHeld || InPlay.hero.unseen) return changes;

    const bool neverRests = InPlay.level.style != 0;
    for (int i = 0; i < cells.monsters.Count(); ++i) {
        MonsterEntry& monster = cells.monsters[i];
        if (InPlay.cells.covered[monster.Cell]) continue;
        if (monster.State == Idle) {
            if (!CanWake(monster.Kind) || SquaredDistance(monster.Cell, InPlay.hero.cell) != 1) continue;
            Enter(monster, Alert);
            changes.Add({i, false});
            continue;
        }
        const GridPoint sight = SightOfHero(monster.Cell);
        const bool sees = sight != GridPoint();
        if (monster.State != Hunting) {
            if (sees)
                Enter(monster, monster.State == Alert ? Watching : Hunting);
            else if (neverRests || !LosesHim(monster, Idle))
                continue;
            changes.Add({i, false});
        } else if (!sees) {
            if (LosesHim(monster, Watching)) changes.Add({i, false});
        } else if (monster.Cell + sight == InPlay.hero.cell) {
            monster.ReadyToStrike = true;
            monster.StateTurns = 0;
        } else if (CanWalk(monster.Kind)) {
            cells.MoveMonster(monster.Cell, monster.Cell + sight);
            changes.Add({i, true});
        }
    }
    return changes;
}

// Of several the last one.
int MonsterStates::FindEngager(const BoardCells& cells) {
    for (int i = cells.monsters.Count() - 1; i >= 0; --i) {
        if (cells.monsters[i].ReadyToStrike) return i;
    }
    return -1;
}
