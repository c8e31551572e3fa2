// Measures the fights with the bosses of the journey: how often they hit a sensible player before they are
// defeated.
#pragma once

#include "journey_bags.h"

// Prints a line for each hero who is unlocked at a level. Columns in percent: games won; bosses who never
// hit; bosses who took less than a tenth of the hero's health; what they took in the median game. The last
// columns are the fights with other monsters, and the exchanges of blows in each.
void PrintBossFights(const std::vector<std::string>& levels, int tries, const JourneyBags& bags,
                     const TextOfLevel& textOf);
