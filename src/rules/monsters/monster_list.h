// The monsters of a board where they move: who they are, how strong they look, and what the saved board keeps
// of them. The list itself is BoardCells::monsters.
#pragma once

#include "data/state/game.h"

namespace MonsterList {

// An entry for the monster that the cell's text describes, as it is before the hero sets out. The last of the
// list, which may have grown elsewhere in memory.
MonsterEntry& Add(Game& game, GridPoint cell);
MonsterEntry& Call(Game& game, GridPoint cell); // in the middle of the game: it hunts him at once
// All that stand on the board, in the order in which it is built.
void AddAll(Game& game);

// The colour of a monster's strength beside that of the board's strongest: 0 to 3.
int TierOf(const Game& game, int level);

int HealthOf(const Game& game, const MonsterEntry& monster); // when it is well

// On a fresh board some monsters are stronger than they should be, and carry something better.
void PromoteRandom(Game& game);

// Health, states and promoted monsters travel with a saved board, beside its texts.
void Store(Game& game);
void Restore(Game& game);

} // namespace MonsterList
