// The worlds of a run: at every twentieth level the hero is strong enough for a new, harder one.
#pragma once

#include "data/state/game.h"

namespace RunWorlds {

void Begin(Game& game); // starts in the first world, with an empty record
// Returns the next stage, 1 to 5, when the hero is strong enough for it; each only once. 0: none.
int TakeStage(Game& game, bool onlyFirstWorld);
void Raise(Game& game, bool onlyFirstWorld); // moves on to the world after the last stage taken

} // namespace RunWorlds
