// The tables at the end of README.md, which tell how each level is won.
#pragma once

#include <functional>
#include <string>

// Plays all levels, on all cores. The text of a level is what the game reads.
void WriteTables(int tries, const std::function<std::string(const std::string& level)>& textOf);
