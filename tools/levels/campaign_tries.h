// How hard a campaign is: the automatic player goes through its boards with one hero after the other.
#pragma once

#include "data/levels/campaign_text.h"

// Prints a line for each board: how many of a hundred first tries a careless warrior wins, then each hero
// when he is sensible, and the warrior's level and health at its end. Who falls tries the board again as he
// came to it; an exclamation mark says that somebody gave up after ten times. The heroes have the dice of who
// comes to this level of the journey.
void TryCampaign(const CampaignTextRecord& campaign, int journeyLevel, int games);
