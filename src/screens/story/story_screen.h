// A story between two boards: page by page, then perhaps two texts without pictures, and on to the next
// board.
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
    Ref<GameObject> finishPanel; // when all is told and won
    Ref<Renderer> heroPicture;
    Ref<KitTextLabel> finishTitle, finishWords;

    void Start() override;
    void Update() override;

    void NextPage();
    void SkipStory();         // also all that is left of it
    virtual void Leave() = 0; // in the middle of it; it is told again

protected:
    virtual StoryPack Find() = 0;
    virtual void GoOn() = 0; // behind the story
    void ShowLoading();
    void ShowFinish(const std::string& title, const std::string& words, const std::string& next);

    std::string wayOn = "To the board";       // says where that is
    bool finished = false;                    // and has been told so
    bool friendsSpeak = true;                 // those of the journey; others only look like them
    std::map<std::string, std::string> names; // of others in this tale, by their pictures

private:
    void ShowBackdrop();
    void ShowPage();
    void ShowEnd();
    bool HasEnd() const { return !pack.end.Together().empty(); }

    StoryPack pack;
    int page = 0;
    bool atEnd = false;
};
