// Finds texts that a player can't read, or not whole.
#pragma once

#include "engine/base/containers.h"

#include <string>

// Texts in sight that the window's edge cuts off, that hang over the panel or button on which they stand, or
// that lie on one another. One line for each; what scrolls is left out.
List<std::string> TextsOutOfPlace();

// Texts in sight whose colour is too close to what lies behind them, with their contrast.
List<std::string> TextsHardToRead();
