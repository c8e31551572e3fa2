// Places the monsters and items that a level leaves to chance: items anywhere, stronger monsters farther from
// the hero, and nothing where he can never get to.
#pragma once

#include "data/state/game.h"

namespace MonsterPlacement {

bool IsLoose(const Piece& piece);

// Changes the cells of a level that was just opened, before its board is built.
void Place(Game& game);

} // namespace MonsterPlacement
