// Turns the stories of the journey, as they are written in journey/stories.txt, into the packs that the game
// reads.
#pragma once

#include <map>
#include <string>

// Convert a line into the form that the game reads: a page "left picture | right picture | text", and the two
// texts of an intro or outro. Throw BadDrawing.
std::string PageText(const std::string& line);
std::string PairText(const std::string& line);

// The key is the number of the level after the story. Throws BadDrawing.
std::map<int, std::string> StoryPacks(const std::string& tale);

// Replaces all files of the folder.
void WriteStoryPacks(const std::string& talePath, const std::string& folder);
