// The story between two boards, in the editor's window: its pages, who stands on them, and the land behind.
#pragma once

#include "data/levels/story_text.h"
#include "engine/base/maths.h"

class StoryForm {
public:
    void Begin() { page = 0; } // with another story
    void Draw(StoryText& story);

    bool IsPicking() const { return side != nullptr; }
    void DrawFigures(StoryText& story); // in a window of its own: who stands there?

private:
    void DrawPages(StoryText& story);
    void DrawLand(StoryText& story);
    void DrawFigure(Rect place, const std::string& figure, std::string StoryPage::*which);

    int page = 0;
    std::string StoryPage::*side = nullptr; // whose figure is being picked
};
