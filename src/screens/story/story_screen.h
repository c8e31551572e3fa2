// Shows a story page by page, then up to two texts without pictures, and continues to the next board.
#pragma once

#include "data/levels/story_text.h"
#include "engine/drawing/label.h"
#include "engine/drawing/renderer.h"
#include "engine/objects/component.h"

#include <map>

class StoryScreen : public Component {
public:
    // Set by scenes.
    Ref<KitTextLabel> titleLabel, speaker, pageText, nextLabel;
    Ref<Renderer> leftPicture, rightPicture;
    Ref<GameObject> backdrop; // the map is put here
    Ref<GameObject> endPanel; // with the two texts of the ending
    Ref<KitTextLabel> endText;
    Ref<GameObject> pagePanel, skipButton;
    Ref<GameObject> loadingPanel;
    Ref<GameObject> finishPanel; // shown at the end of the last story
    Ref<Renderer> heroPicture;
    Ref<KitTextLabel> finishTitle, finishWords;

    void Start() override;
    void Update() override;

    void NextPage();
    void SkipStory();         // skips the remaining pages
    virtual void Leave() = 0; // before the end of the story, which is then shown again next time

protected:
    virtual StoryPack Find() = 0;
    virtual void GoOn() = 0; // after the story
    void ShowLoading();
    void ShowFinish(const std::string& title, const std::string& words, const std::string& next);

    std::string wayOn = "To the board"; // text of the last page's button
    bool finished = false;              // the end panel has been shown
    bool friendsSpeak = true;           // the heroes are the friends of the journey and have their names
    std::map<std::string, std::string> names; // of the other figures in this story, by their pictures

private:
    void EndStory();
    void ShowBackdrop();
    void ShowPage();
    void ShowEnd();
    bool HasEnd() const { return !pack.end.Together().empty(); }

    StoryPack pack;
    int page = 0;
    bool atEnd = false;
};
