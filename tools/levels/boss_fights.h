// Measures the fights with the bosses of the journey: how often they hit a sensible player before they are
// defeated.
#pragma once

#include <functional>
#include <string>
#include <vector>

using TextOfLevel = std::function<std::string(const std::string& level)>;

// The bags that heroes have at each level when they play the whole journey. One in each line: level, hero,
// bag.
void WriteBags(int journeys, const TextOfLevel& textOf);

// Prints a line for each hero who is unlocked at a level. bags: in the form above; without them the hero has
// none. Columns in percent: games won; bosses who never hit; bosses who took less than a tenth of the hero's
// health; what they took in the median game. The last columns are the fights with other monsters, and the
// exchanges of blows in each.
void PrintBossFights(const std::vector<std::string>& levels, int tries, const std::string& bags,
                     const TextOfLevel& textOf);
