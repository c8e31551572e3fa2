// The story before a level of the journey, and the one that ends it.
#pragma once

#include "screens/story/story_screen.h"

class StageStoryScreen : public StoryScreen {
    void Leave() override;

protected:
    StoryPack Find() override;
    void GoOn() override;

private:
    int number = 0; // of the level that it leads to
};
