// Leads the player through a campaign: a story, a board, the next story, up to the ending.
#pragma once

#include "data/levels/campaign_text.h"
#include "data/levels/story_text.h"

namespace CampaignPlay {
void Begin(const CampaignTextRecord& campaign, int builtIn = -1); // starts with the introduction
// For tests from the editor: begins with the story after this board, as if all boards up to it were won.
void TryStory(const CampaignTextRecord& campaign, int after); // 0: the introduction
bool GoOn();      // continues the saved run; false: there is none that can be read
void TellStory(); // the story after the board in play; if there is none, the next board opens
void LeaveStory();
bool IsOver(); // the last board is won
void Leave();  // to the list of campaigns, or to the editor after a test

StoryPack Story(); // the story to be told now
// Returns an empty story if the text is invalid: players may have written it outside the editor.
StoryText ReadSoundStory(const std::string& text);

} // namespace CampaignPlay
