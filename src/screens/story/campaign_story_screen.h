// Shows the stories before, between and after the boards of a campaign, and its end.
#pragma once

#include "screens/story/story_screen.h"

class CampaignStoryScreen : public StoryScreen {
public:
    Ref<GameObject> rateButton; // set by scenes

    void Leave() override;
    void OpenRating(); // for campaigns of other players

protected:
    StoryPack Find() override;
    void GoOn() override;

private:
    void Finish();
};
