// Edits the story between two boards in the campaign editor: its pages, their figures and the background.
#pragma once

#include "data/levels/story_text.h"
#include "engine/base/maths.h"
#include "screens/lists/form_notice.h"

class StoryForm {
public:
    void Begin() { page = 0; } // call it before drawing another story
    void Draw(StoryText& story, FormNotice& notice);

    bool IsPicking() const { return side != nullptr; }
    void DrawFigures(StoryText& story); // the dialog in which the player picks a figure

private:
    void DrawPages(StoryText& story, FormNotice& notice);
    void DrawLand(StoryText& story);
    void DrawFigure(Rect place, const std::string& figure, std::string StoryPage::*which);

    int page = 0;
    std::string StoryPage::*side = nullptr; // whose figure is being picked
};
