// The game's own courses, how many levels they have, and which of them begin a world.
#pragma once

#include "data/state/fixed_texts.h"

#include <algorithm>

namespace Courses { // places in lists such as Progress.levelsReached, which have none for campaigns
enum { Puzzles, Journey, HardJourney, Quest, HardQuest, Campaigns };
}

inline constexpr int PuzzleLevels = 31, JourneyLevels = 125;

// The game's own campaigns in assets/campaigns, in the order in which the player can open them.
inline constexpr const char* OwnCampaigns[] = {"the-sunken-lantern", "the-hollow-king"};

constexpr int CourseOf(int kind, bool hard) { // kind: one of Modes
    return kind == Modes::Puzzle    ? Courses::Puzzles
           : kind == Modes::Journey ? Courses::Journey + hard
           : kind == Modes::Quest   ? Courses::Quest + hard
                                    : Courses::Campaigns;
}

inline constexpr int FirstLevels[] = {1, 32, 63, 94}; // of the journey's worlds

constexpr int JourneyWorld(int level) { // 1 to 4
    const int begun = static_cast<int>(std::ranges::upper_bound(FirstLevels, level) - FirstLevels);
    return std::max(begun, 1);
}
