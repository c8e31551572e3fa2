// Reads and writes a campaign as one text: its title, its stories and its boards.
#pragma once

#include "data/levels/foreign_level.h"

struct Game;

struct CampaignTextRecord {
    std::string title;
    std::string intro, outro;  // each has two parts, see IntroOf
    List<std::string> levels;  // 1 to 10
    List<std::string> stories; // one after each level; may be empty
    std::string note = "";     // what it is about, for other players; may be empty
};

// A step of a campaign: a board, or a text before, between or after boards.
struct CampaignPlace {
    enum class Kind { Beginning, Board, Story, End } kind = Kind::Beginning;
    int board = 0; // from 1; of a story: the board before it
};
List<CampaignPlace> PlacesOf(int boards);

// Also checks all boards. Throws BadLevelText, and changes nothing. `fewestBoards` is 0 only for a campaign
// that is still being written.
CampaignTextRecord ReadCampaignText(std::string_view text, int fewestBoards = 1);

std::string CampaignTextOf(const CampaignTextRecord& campaign);

// Makes this the campaign in play, starting at its introduction.
void BeginCampaign(Game& game, const CampaignTextRecord& campaign);
