// What is told before, between and after the boards of a campaign.
#pragma once

#include "screens/story/story_screen.h"

class CampaignStoryScreen : public StoryScreen {
protected:
    StoryPack Find() override;
    void GoOn() override;
};
