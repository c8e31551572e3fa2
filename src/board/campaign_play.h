// The way through a campaign: a story, a board, the next story, up to its end.
#pragma once

#include "data/levels/campaign_text.h"
#include "data/levels/story_text.h"

namespace CampaignPlay {
inline bool hasOpenedNext = false; // the last victory has opened another campaign of the game

void Begin(const CampaignTextRecord& campaign, int builtIn = -1); // with its introduction
// From the editor, as if all before it were won.
void TryStory(const CampaignTextRecord& campaign, int after); // 0: the introduction
void TryBoard(const CampaignTextRecord& campaign, int board);
bool GoOn();      // with the run that was kept; false: none can be read
void TellStory(); // that follows the board in play; without one the way goes on at once
void LeaveStory();
bool IsOver(); // the last board is won
void Leave();  // to where he came from: the list of campaigns, or the editor when he tries his own

StoryPack Story(); // the one to be told now
StoryText
ReadSoundStory(const std::string& text); // players may have written it elsewhere: else there is none

} // namespace CampaignPlay
