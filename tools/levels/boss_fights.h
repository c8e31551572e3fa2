// How the fights with the bosses of the journey go for a sensible player: whether somebody to whom a whole
// board leads does anything before he falls.
#pragma once

#include <functional>
#include <string>
#include <vector>

using TextOfLevel = std::function<std::string(const std::string& level)>;

// The bags that heroes bring to each level who play the whole journey, from the board where they are there
// first. One a line: level, hero, bag.
void WriteBags(int journeys, const TextOfLevel& textOf);

// A line for each hero who can be there. bags: as written above; without them he brings nothing. In percent:
// games won; bosses who never hit him; who took less than a tenth of his health; what they took in the middle
// of all games. The last columns are fights with others, and the exchanges in each.
void PrintBossFights(const std::vector<std::string>& levels, int tries, const std::string& bags,
                     const TextOfLevel& textOf);
