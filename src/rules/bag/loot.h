// What a fallen monster leaves: something to wear, a flask or a scroll.
#pragma once

#include "data/state/game.h"

#include <optional>

struct Loot {
    int kind, number; // as it lies on the board
};
std::optional<Loot> RollLoot(Game& game, bool promoted); // by the monster that he fought last
