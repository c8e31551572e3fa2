// Lets the automatic players loose on a level and counts how they fare.
#pragma once

#include "seasoned_player.h"

#include <string>

struct Score {
    int won = 0;
    float turns = 0, health = 0; // of those who won, on the average; health as a share
    float level = 0;             // that the hero has at the end
};
struct LevelScore {
    int tries = 0, boss = 0;
    Score careless, hasty, sensible[HeroClasses]; // the first two with the warrior
    bool open[HeroClasses] = {};                  // who can be there
    Score anyOrder, nearest;                      // of simple players; puzzle boards only
    int fights[HeroClasses] = {};                 // of the way that the search finds there, 0: none

    int Percent(const Score& score) const { return 100 * score.won / tries; }
    int Weakest() const; // of the sensible ones, in percent
};

// Levels of the puzzle course go by their number, those of the journey are "journey/7".
int JourneyLevel(const std::string& level); // 0: of the puzzle course
const struct RuleSet& RulesFor(const std::string& level);

// Hard: on the hard course, with what the hero has when it opens.
LevelScore TryLevel(const std::string& level, const std::string& text, int tries, bool hard = false);
LevelScore TryPuzzle(const std::string& text, int tries); // and asks the search
