// Shows the story before a level of the journey, and the ending.
#pragma once

#include "screens/story/story_screen.h"

class StageStoryScreen : public StoryScreen {
    void Leave() override;

protected:
    StoryPack Find() override;
    void GoOn() override;

private:
    int number = 0; // of the level that follows
};
