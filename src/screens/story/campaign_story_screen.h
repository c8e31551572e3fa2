// What is told before, between and after the boards of a campaign, and the end of it.
#pragma once

#include "screens/story/story_screen.h"

class CampaignStoryScreen : public StoryScreen {
public:
    Ref<GameObject> rateButton; // set by scenes

    void Leave() override;
    void OpenRating(); // of a campaign that somebody else made

protected:
    StoryPack Find() override;
    void GoOn() override;

private:
    void Finish();
};
