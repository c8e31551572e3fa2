// Reads campaigns as they are written in tools/levels/campaigns:
//
//   title: The Sunken Lantern
//   intro: one text | another text
//   board: lantern/1               a drawing; indented lines replace its own
//     title: The Long Pier
//   hero | npc6 | What they say after it, page by page, as in journey/stories.txt.
//   outro: one text | another text
#pragma once

#include <string>

// Makes the text that the game reads, including the levels drawn in that folder. Throws BadDrawing.
std::string CampaignOf(const std::string& tale, const std::string& drawings);
