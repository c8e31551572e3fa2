// Finds texts that are incomplete or hard to read.
#pragma once

#include "engine/base/containers.h"

#include <string>

// Visible texts that are cut off by the window, reach beyond their panel or button, or overlap. One line for
// each. Leaves out texts that scroll.
List<std::string> TextsOutOfPlace();

// Visible texts whose colour is too similar to the background, each with its contrast.
List<std::string> TextsHardToRead();
