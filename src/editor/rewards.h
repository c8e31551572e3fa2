// The rewards that talking figures can give, and their pictures in the editor. Written as in the records.
#pragma once

#include <string>
#include <vector>

// "none", and every item without its own text. On boards with a bag also flasks, scrolls and events that
// affect the hero at once.
std::vector<std::string> Rewards();
// These describe what the hero gets on the board as it is now. With other rules it may be something else.
std::string RewardPicture(const std::string& written);
std::string WordsAboutReward(const std::string& written);
