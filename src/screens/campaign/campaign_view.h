// Shows the contents of a campaign: its boards and the stories before, between and after them.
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
    Ref<SharedBoardView> board; // its picture, title and note

    void Update() override;

    void Look(const CampaignTextRecord& at);
    void Say(const std::string& title, const std::string& words); // shows a text instead of a campaign
    void Select(int newPlace);                                    // called by the tabs
    void TurnPage();                                              // to the next page of the story

private:
    bool IsEmpty(const CampaignPlace& which) const;
    StoryText StoryOf(int board) const;
    void ShowTabs();
    void ShowPlace();
    void ShowText(const std::string& words, const StoryText& story = {});

    CampaignTextRecord campaign;
    List<CampaignPlace> places;
    List<Ref<GameObject>> tabOf; // the tab of each place
    int place = 0, page = 0;
};
