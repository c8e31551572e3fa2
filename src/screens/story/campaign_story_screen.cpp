#include "screens/story/campaign_story_screen.h"

#include "board/campaign_play.h"
#include "data/state/game_state.h"
#include "engine/objects/class_table.h"

COMPONENT(CampaignStoryScreen).inherits<StoryScreen>();

StoryPack CampaignStoryScreen::Find() {
    if (GameState.CampaignLevelNumber >= GameState.CampaignLevelCount) wayOn = "The end";
    return CampaignPlay::Story();
}

void CampaignStoryScreen::GoOn() {
    CampaignPlay::LeaveStory();
}
