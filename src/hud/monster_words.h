// Describes a monster on its card, in the editor and in the collection.
#pragma once

#include "data/state/game.h"

#include <string>

std::string WordsAbout(const Game& game, const Foe& foe);
