// The story before a level of the journey, and the one that ends it: page by page, then on to the board.
#pragma once

#include "data/levels/story_text.h"
#include "engine/drawing/label.h"
#include "engine/drawing/renderer.h"
#include "engine/objects/component.h"

class StageStoryScreen : public Component {
public:
    // Set by scenes.
    Ref<KitTextLabel> titleLabel, pageText, nextLabel;
    Ref<Renderer> leftPicture, rightPicture;
    Ref<GameObject> backdrop; // the map is put here
    Ref<GameObject> endPanel; // with the two texts of the ending
    Ref<KitTextLabel> endText;
    Ref<GameObject> pagePanel, skipButton;
    Ref<GameObject> loadingPanel;

    void Start() override;

    void NextPage();
    void SkipStory(); // also all that is left of it

private:
    void ShowBackdrop();
    void ShowPage();
    void ShowEnd();
    void GoOn();
    bool HasEnd() const { return !pack.end[0].empty(); }

    StoryPack pack;
    int number = 0; // of the level that it leads to
    int page = 0;
    bool atEnd = false;
};
