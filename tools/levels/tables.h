// Makes the tables at the end of README.md, which say how each level can be won.
#pragma once

#include <functional>
#include <string>

// Plays all levels, on all processor cores. textOf returns the text of a level as the game reads it.
void WriteTables(int tries, const std::function<std::string(const std::string& level)>& textOf);
