// Monsters and things that a level leaves to chance lie elsewhere at each start: things anywhere, monsters
// the farther from the hero the stronger they are, and nothing where he can never come to.
#pragma once

#include "data/state/game.h"

namespace MonsterPlacement {

bool IsLoose(const Piece& piece);

// Changes the cells of a level that was just opened, before its board is built. Nine rings of distance begin
// so many levels later on some boards.
void Place(Game& game, int nineRingsLater);

} // namespace MonsterPlacement
