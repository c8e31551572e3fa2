// Lets the automatic players try a level and counts their results.
#pragma once

#include "journey_bags.h"
#include "seasoned_player.h"

#include <string>

struct Score {
    int won = 0;
    float turns = 0, health = 0; // averages of the games won; health as a share
    float level = 0;             // the hero's level at the end
};
struct LevelScore {
    int tries = 0, boss = 0;
    Score careless, hasty, sensible[HeroClasses]; // the first two play with the warrior
    bool open[HeroClasses] = {};                  // heroes who are unlocked at this level
    Score anyOrder, nearest;                      // simple players; only for puzzle boards
    int fights[HeroClasses] = {};                 // in the solution that the search finds; 0: none

    int Percent(const Score& score) const { return 100 * score.won / tries; }
    int Weakest() const; // percentage of the sensible hero who wins least
};

// A level of the puzzle course is a number, one of the journey "journey/7".
int JourneyLevel(const std::string& level); // 0: a level of the puzzle course
const struct RuleSet& RulesFor(const std::string& level);

// hard: on the hard course, with the dice that the hero has by then.
LevelScore TryLevel(const std::string& level, const std::string& text, int tries, bool hard = false,
                    const JourneyBags& bags = {});
LevelScore TryPuzzle(const std::string& text, int tries); // also searches for a solution
