// The worlds of a run: its hero is strong enough for a new one at each twentieth level, and then it is as
// hard as he is strong.
#pragma once

#include "data/state/game.h"

namespace RunWorlds {

void Begin(Game& game, int mode); // the first world, nothing done yet
int TakeStage(Game& game);        // 1 to 5, once each, when he has become strong enough for the next; else 0
void Raise(Game& game);           // to the world that the last stage leads to

} // namespace RunWorlds
