#include "screens/campaign/campaign_view.h"

#include "audio/audio_kit.h"
#include "board/campaign_play.h"
#include "engine/base/text.h"
#include "engine/drawing/stretched_sprite.h"
#include "engine/drawing/texture.h"
#include "engine/objects/class_table.h"
#include "engine/objects/prefab.h"
#include "screens/online/shared_board.h"
#include "screens/story/figure_picture.h"
#include "ui/chosen_mark.h"
#include "ui/fitting_text.h"
#include "ui/key_cursor.h"
#include "ui/kit_button.h"
#include "ui/scene_parts.h"

COMPONENT(CampaignView)
    .field("boardTabs", &CampaignView::boardTabs)
    .field("storyTabs", &CampaignView::storyTabs)
    .field("tabs", &CampaignView::tabs)
    .field("titleLabel", &CampaignView::titleLabel)
    .field("countLabel", &CampaignView::countLabel)
    .field("wordsLabel", &CampaignView::wordsLabel)
    .field("speaker", &CampaignView::speaker)
    .field("nextPageButton", &CampaignView::nextPageButton)
    .field("board", &CampaignView::board)
    .message("Select", &CampaignView::Select)
    .message("TurnPage", &CampaignView::TurnPage);

using enum CampaignPlace::Kind;

void CampaignView::Look(const CampaignTextRecord& at) {
    campaign = at;
    const int boards = campaign.levels.Count();
    places = PlacesOf(boards);
    place = page = 0;
    WriteWithin(365, titleLabel, campaign.title);
    Write(countLabel, boards == 1 ? "One board" : ToText(boards) + " boards, one hero");
    ShowTabs();
    ShowPlace();
}

void CampaignView::Say(const std::string& title, const std::string& words) {
    places.clear();
    WriteWithin(500, titleLabel, title);
    Write(countLabel, "");
    Show(tabs, false);
    Show(board->gameObject, false);
    ShowText(words);
}

void CampaignView::ShowTabs() {
    constexpr Color dim = {1, 1, 1, 0.4f};
    Show(tabs, true);
    for (const auto& row : {boardTabs, storyTabs}) {
        for (const Ref<GameObject>& tab : row) {
            MarkChosen(tab, false);
            tab->SetActive(false);
        }
    }
    tabOf.clear();
    int boards = 0, stories = 0;
    for (int i = 0; i < places.Count(); ++i) {
        const CampaignPlace& which = places[i];
        Ref<GameObject> tab = which.kind == Board ? boardTabs[boards++] : storyTabs[stories++];
        tabOf.Add(tab);
        tab->SetActive(true);
        tab->GetComponent<KitButton>()->press = {gameObject, "Select", i};
        auto words = tab->transform.FindChild("Text")->GetComponent<KitTextLabel>();
        tab->GetComponent<StretchedSprite>()->SetColor(IsEmpty(which) ? dim : Color::White);
        Write(words, which.kind == Beginning ? "Start"
                     : which.kind == End     ? "End"
                     : which.kind == Story   ? "..."
                                             : ToText(which.board));
    }
}

bool CampaignView::IsEmpty(const CampaignPlace& which) const {
    return (which.kind == Story && campaign.stories[which.board - 1].empty()) ||
           (which.kind == End && ReadPair(campaign.outro).Together().empty());
}

void CampaignView::Select(int newPlace) {
    const bool empty = IsEmpty(places[newPlace]);
    AudioKit::Play(empty ? "refuse" : "select");
    if (empty) return;
    place = newPlace;
    page = 0;
    ShowPlace();
}

void CampaignView::TurnPage() {
    AudioKit::Play("rustle");
    ++page;
    ShowPlace();
}

// Selects the place that the arrow keys have reached.
void CampaignView::Update() {
    const int reached = KeyCursor::RowReached(tabOf);
    if (reached != -1 && reached != place && !IsEmpty(places[reached])) Select(reached);
}

StoryText CampaignView::StoryOf(int number) const {
    return CampaignPlay::ReadSoundStory(campaign.stories[number - 1]);
}

void CampaignView::ShowPlace() {
    const CampaignPlace& which = places[place];
    MarkChosen(tabOf, place);
    Show(board->gameObject, which.kind == Board);
    switch (which.kind) {
    case Beginning:
        return ShowText(TextPair{campaign.note, ReadPair(campaign.intro).Together()}.Together(), StoryOf(1));
    case End: return ShowText(ReadPair(campaign.outro).Together());
    case Board:
        if (const auto shown = ReadShared({}, campaign.levels[which.board - 1])) board->Show(*shown);
        return ShowText("");
    case Story:
        StoryText story = StoryOf(which.board);
        story.pages.erase(story.pages.begin(), story.pages.begin() + page);
        ShowText(story.pages.empty() ? "" : story.pages[0].text, story);
        return Show(nextPageButton, story.pages.size() > 1);
    }
}

// The speaker is shown below the text if there is room.
void CampaignView::ShowText(const std::string& words, const StoryText& story) {
    constexpr Vector2 all = {500, 236}, aboveTeller = {500, 112};
    constexpr std::size_t mostAboveTeller = 240;
    const bool seen = !story.pages.empty() && words.size() <= mostAboveTeller;
    WriteInside(seen ? aboveTeller : all, wordsLabel, words);
    Show(speaker->gameObject, seen);
    Show(nextPageButton, false);
    if (seen) speaker->SetTexture(PictureOfFigure(story.pages[0].left));
}
