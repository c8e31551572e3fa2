// Levels that came from elsewhere: out of files, from other players. The game must be able to build them,
// show them in the editor and play them, whoever wrote them.
#pragma once

#include "data/levels/level_text.h"

// Throws BadLevelText, and changes nothing.
LevelTextRecord ReadForeignLevel(std::string_view text);
