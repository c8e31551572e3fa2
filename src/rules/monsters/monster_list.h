// The monsters of a board: who they are, how strong they look, and what the saved board keeps of them. The
// list itself is Game::monsters.
#pragma once

#include "data/state/game.h"

namespace MonsterList {

// Works out who they all are, before the hero sets out.
void Begin(Game& game);
// In the middle of the game. The last of the list, which may have grown elsewhere in memory.
Monster& Add(Game& game, GridPoint cell, const Piece& monster);
Monster& Call(Game& game, GridPoint cell, const Piece& monster); // it hunts him at once

// The colour of a monster's strength beside that of the board's strongest: 0 to 3.
int TierOf(const Game& game, int level);

// On a fresh board some monsters are stronger than they should be, and carry something better.
void PromoteRandom(Game& game);

// Health, states and promoted monsters travel with a saved board, beside its texts.
SavedMonsters Saved(const Game& game);
void Restore(Game& game, const SavedMonsters& saved);

} // namespace MonsterList
