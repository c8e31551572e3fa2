// Monsters sleep, wake, watch and hunt. They act after each step of the hero. A monster that sees him along a
// row or a column rises by one state. A hunting monster comes a cell nearer, or attacks if it is next to him.
// After some turns without seeing him, a monster calms down again.
#pragma once

#include "data/state/game.h"

namespace MonsterStates {

enum State { Idle, Alert, Watching, Hunting };

// A visible change of a monster: it moved nearer, or its state changed.
struct Change {
    int entry;
    bool moved;
};

// One turn of all monsters. Those on covered cells do nothing, and none acts while the hero is unseen.
List<Change> Advance(Game& game);
// Index in Game::monsters of the monster that attacks after this turn. -1: none.
int FindAttacker(const Game& game);

// The direction in which the monster sees the hero. {0, 0}: it doesn't see him.
GridPoint SightOfHero(const Game& game, GridPoint monster);

} // namespace MonsterStates
