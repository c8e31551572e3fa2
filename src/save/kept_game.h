// The game that waits in a saved board, for who wants to know what is in it. Nothing of it is taken over.
#pragma once

#include "data/state/game.h"

#include <optional>

// Of the newest board of this kind (one of Modes) that can be read. What the files of older games lack is as
// it is now, but for the level of the course: that is 0 then.
std::optional<Game> KeptGame(int kind);
