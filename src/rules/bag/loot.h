// Decides what a defeated monster leaves: gear, a flask or a scroll.
#pragma once

#include "data/state/game.h"

#include <optional>

struct Loot {
    int kind, number; // as in Thing
};
std::optional<Loot> RollLoot(Game& game, bool promoted); // for the monster in game.foe
