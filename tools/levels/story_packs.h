// The tale between the levels of the journey, written as people write it (journey/stories.txt), as the packs
// that the game reads.
#pragma once

#include <map>
#include <string>

// "left picture | right picture | what is said", and the two texts of an intro or outro, as the game keeps
// them. Throw BadDrawing.
std::string PageText(const std::string& line);
std::string PairText(const std::string& line);

// By the number of the level that the story leads to. Throws BadDrawing.
std::map<int, std::string> StoryPacks(const std::string& tale);

void WriteStoryPacks(const std::string& talePath, const std::string& folder);
