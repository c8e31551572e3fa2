// A campaign to look through before it is played, and as far as it has been told: its beginning, its boards,
// the stories between them, its end.
#pragma once

#include "data/levels/campaign_text.h"
#include "data/levels/story_text.h"
#include "engine/drawing/label.h"
#include "engine/drawing/renderer.h"
#include "engine/objects/component.h"

class SharedBoardView;

class CampaignView : public Component {
public:
    // Set by scenes.
    List<Ref<GameObject>> boardTabs, storyTabs; // with the children "Text" and "Chosen"
    Ref<GameObject> tabs;                       // all of them
    Ref<KitTextLabel> titleLabel, countLabel, wordsLabel;
    Ref<Renderer> speaker; // of the page
    Ref<GameObject> nextPageButton;
    Ref<SharedBoardView> board; // its picture, and what it says of itself

    void Update() override;

    // He sees no further than the board that he has reached; all of it when that lies behind the last one.
    void Look(const CampaignTextRecord& at, int boardReached);
    void Say(const std::string& title, const std::string& words); // there is nothing to look at
    void Select(int newPlace);                                    // called by the tabs
    void TurnPage();                                              // of a story, to the next one

private:
    bool IsUntold(const CampaignPlace& which) const;
    StoryText StoryOf(int board) const;
    void ShowTabs();
    void ShowPlace();
    void Tell(const std::string& words, const StoryText& story = {});

    CampaignTextRecord campaign;
    int boardReached = 0;
    List<CampaignPlace> places;
    List<Ref<GameObject>> tabOf; // each place
    int place = 0, page = 0;
};
