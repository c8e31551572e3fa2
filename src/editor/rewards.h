// What talking figures may give, and how the editor shows it. A reward is written as in their records.
#pragma once

#include <string>
#include <vector>

// Nothing, and everything that can be set down without words of its own. Where there is a bag, flasks and
// scrolls, too, and what befalls the hero at once.
std::vector<std::string> Rewards();
std::string RewardPicture(const std::string& reward);
std::string WordsAboutReward(const std::string& reward);
