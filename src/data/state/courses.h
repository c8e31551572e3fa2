// The game's own courses, how many levels they have, and which of them begin a world.
#pragma once

#include "data/state/fixed_texts.h"

#include <algorithm>
#include <iterator>

namespace Courses { // places in lists such as Progress.levelsReached
enum { Puzzles, Journey, HardJourney, Quest, HardQuest };
}

inline constexpr int PuzzleLevels = 31, JourneyLevels = 125, OwnCampaigns = 2;

// kind: one of Modes; 0: no course. A restricted account plays only the beginning of the journey.
constexpr int CourseLength(int kind, bool restricted = false) {
    return kind == Modes::Puzzle    ? PuzzleLevels
           : kind == Modes::Journey ? (restricted ? 20 : JourneyLevels)
                                    : 0;
}

inline constexpr int FirstLevels[] = {1, 32, 63, 94}; // of the journey's worlds

constexpr int JourneyWorld(int level) { // 1 to 4
    const int begun = static_cast<int>(std::ranges::upper_bound(FirstLevels, level) - FirstLevels);
    return std::max(begun, 1);
}
