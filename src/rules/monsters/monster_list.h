// Sets up the monsters of a board, and saves and restores them. The list itself is Game::monsters.
#pragma once

#include "data/state/game.h"

namespace MonsterList {

// Works out level, look, tier and state of all monsters. Call it before the first turn.
void Begin(Game& game);
// Adds a monster during the game. References to other monsters become invalid, because the list may move in
// memory.
Monster& Add(Game& game, GridPoint cell, const Piece& monster);
Monster& Call(Game& game, GridPoint cell, const Piece& monster); // the same, but it hunts the hero at once

// How strong a monster is for this board, as a colour: 0 to 3.
int TierOf(const Game& game, int level);

// Promotes some monsters of a new board. They are stronger, and leave items more often.
void PromoteSome(Game& game);

// Health, states and tiers of the monsters, which a saved board keeps beside its texts.
SavedMonsters Saved(const Game& game);
void Restore(Game& game, const SavedMonsters& saved);

} // namespace MonsterList
