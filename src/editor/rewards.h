// The rewards that talking figures can give, and their pictures in the editor. Written as in the records.
#pragma once

#include <string>
#include <vector>

// "none", and every item without its own text. On boards with a bag also flasks, scrolls and events that
// affect the hero at once.
std::vector<std::string> Rewards();
std::string RewardPicture(const std::string& reward);
std::string WordsAboutReward(const std::string& reward);
