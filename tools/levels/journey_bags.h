// The bags that heroes carry from level to level when they play the whole journey.
#pragma once

#include <functional>
#include <string>
#include <vector>

using TextOfLevel = std::function<std::string(const std::string& level)>;

// Plays journeys with each hero and prints the bag that he brings to each level. One in each line: level,
// hero, bag.
void WriteBags(int journeys, bool hard, const TextOfLevel& textOf);

class JourneyBags {
public:
    JourneyBags() = default;                        // all empty
    explicit JourneyBags(const std::string& lines); // as WriteBags prints them

    // The hero's bag in his first, second, ... game on this level.
    std::string Of(int level, int hero, int game) const;

private:
    std::vector<std::vector<std::string>> bags; // by level and hero
};

// For a new hero, when the level has been opened.
void WearBag(const std::string& bag);
