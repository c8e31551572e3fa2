// Checks levels from files and other players, so that the game can build, edit and play every level that
// passes.
#pragma once

#include "data/levels/level_text.h"

// Throws BadLevelText, and changes nothing.
LevelTextRecord ReadForeignLevel(std::string_view text);
