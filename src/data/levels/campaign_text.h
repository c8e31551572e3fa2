// A campaign as one text: its title, what is told before, between and after its boards, and the boards.
#pragma once

#include "data/levels/foreign_level.h"

struct Game;

struct CampaignTextRecord {
    std::string title;
    std::string intro, outro;  // each of two parts, see IntroOf
    List<std::string> levels;  // 1 to 10
    List<std::string> stories; // after each of them; may be empty
};

// What a campaign tells and plays, one after the other.
struct CampaignPlace {
    enum class Kind { Beginning, Board, Story, End } kind = Kind::Beginning;
    int board = 0; // from 1; of a story, the one before it
};
List<CampaignPlace> PlacesOf(int boards);

// Throws BadLevelText, and changes nothing; all boards are looked at as well. Only one that is still being
// written may have none.
CampaignTextRecord ReadCampaignText(std::string_view text, int fewestBoards = 1);

// The other way round.
std::string CampaignTextOf(const CampaignTextRecord& campaign);

// It is the one to be played, from its introduction on.
void BeginCampaign(Game& game, const CampaignTextRecord& campaign);
