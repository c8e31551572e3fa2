// How hard a campaign is: the automatic player goes through its boards with one hero after the other.
#pragma once

#include "data/levels/campaign_text.h"

// Prints a line for each board: how many of a hundred first tries a careless warrior wins, how many each
// sensible hero wins, and the warrior's level and health at the end. After a defeat the hero tries the board
// again as he was at its beginning. An exclamation mark: somebody gave up after ten tries. The heroes have
// the dice that they would have at this level of the journey.
void TryCampaign(const CampaignTextRecord& campaign, int journeyLevel, int games);
