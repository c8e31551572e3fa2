// Monsters that sleep, wake, watch and hunt. They have a turn after each step of the hero: who sees him along
// a row or a column rises by one state; who hunts comes a cell nearer, and attacks from beside him; who has
// lost him counts his turns, and falls back.
#pragma once

#include "data/state/game.h"

namespace MonsterStates {

enum State { Idle, Alert, Watching, Hunting };

// What a monster did that can be seen: it came nearer, or its state is another one.
struct Change {
    int entry;
    bool moved;
};

// One turn of all. Those under covers do nothing, and nobody acts on a hero who is hidden.
List<Change> Advance(Game& game);
// Who attacks after this turn: its place in the list, or -1.
int FindAttacker(const Game& game);

// The direction in which the monster sees the hero; none, if it does not.
GridPoint SightOfHero(const Game& game, GridPoint monster);

} // namespace MonsterStates
