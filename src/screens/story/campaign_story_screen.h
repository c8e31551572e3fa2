// What is told before, between and after the boards of a campaign, and the end of it.
#pragma once

#include "screens/story/story_screen.h"

class CampaignStoryScreen : public StoryScreen {
public:
    // Set by scenes.
    Ref<GameObject> finishPanel, rateButton;
    Ref<Renderer> heroPicture;
    Ref<KitTextLabel> finishTitle, finishWords;

    void Start() override;
    void Leave() override;
    void OpenRating(); // of a campaign that somebody else made

protected:
    StoryPack Find() override;
    void GoOn() override;

private:
    void ShowFinish();
    bool finished = false;
};
