// The worlds of a run: its hero is strong enough for a new one at each twentieth level, and then it is as
// hard as he is strong.
#pragma once

#include "data/state/game.h"

namespace RunWorlds {

void Begin(Game& game); // the first world, nothing done yet
// 1 to 5, once each, when he has become strong enough for the next; else 0.
int TakeStage(Game& game, bool onlyFirstWorld);
void Raise(Game& game, bool onlyFirstWorld); // to the world that the last stage leads to

} // namespace RunWorlds
