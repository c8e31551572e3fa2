#include "board/campaign_play.h"

#include "board/open_board.h"
#include "data/levels/separators.h"
#include "data/state/board_to_open.h"
#include "data/state/in_play.h"
#include "engine/base/log.h"
#include "engine/base/text.h"
#include "engine/objects/scene.h"
#include "save/kept_games.h"

namespace {

constexpr int outroPlace = 10;

const std::string& TextAt(int place) {
    static const std::string none;
    const std::optional<std::string>& text = ToOpen.campaignStories[place];
    return text ? *text : none;
}

} // namespace

bool CampaignPlay::IsOver() {
    return InPlay.campaign.place >= InPlay.campaign.levelCount;
}

StoryText CampaignPlay::ReadSoundStory(const std::string& text) {
    if (text.empty()) return {};
    try {
        const StoryText story = ReadStory(text);
        return story.IsEmpty() ? StoryText() : story;
    } catch (const Failure& failure) {
        Log::Warning(std::string("a story is left out: ") + failure.what());
        return {};
    }
}

StoryPack CampaignPlay::Story() {
    const int board = InPlay.campaign.place;
    StoryPack story;
    story.title = InPlay.campaign.title;
    if (board == 0 || IsOver()) story.end = ReadPair(TextAt(board == 0 ? 0 : outroPlace));
    // The introduction is shown on the map of the first story.
    const int place = board == 0 ? 1 : board;
    if (place != outroPlace) story.story = ReadSoundStory(TextAt(place));
    if (board == 0) story.story = {story.story.map, 0, {}};
    // If the ending has no map, it is shown where the last story that has one ended.
    for (int before = place - 1; IsOver() && story.story.map == 0 && before > 0; --before) {
        const StoryText last = ReadSoundStory(TextAt(before));
        story.story.map = last.map;
        story.story.along = last.along;
    }
    return story;
}

void CampaignPlay::Begin(const CampaignTextRecord& campaign, int builtIn) {
    BeginCampaign(InPlay, campaign);
    InPlay.campaign.number = builtIn;
    TellStory();
}

void CampaignPlay::TryStory(const CampaignTextRecord& campaign, int after) {
    PlayAsChosen(CampaignRules, PlayModes::CampaignEditor);
    BeginCampaign(InPlay, campaign);
    InPlay.campaign.place = after;
    TellStory();
}

bool CampaignPlay::GoOn() {
    if (!KeptGames::TakeUp()) return false;
    if (InPlay.boardWon)
        TellStory();
    else
        OpenBoard(CampaignRules, BoardStart::AsLeft);
    return true;
}

void CampaignPlay::TellStory() {
    const StoryPack story = Story();
    if (!IsOver() && story.story.pages.empty() && story.end.Together().empty()) return LeaveStory();
    LoadScene("CampaignStory");
}

void CampaignPlay::LeaveStory() {
    if (IsOver()) return Leave();
    OpenBoard(CampaignRules, InPlay.boardWon ? BoardStart::NextBoard : BoardStart::NewRun);
}

void CampaignPlay::Leave() {
    LoadScene(ToOpen.origin == PlayModes::CampaignEditor ? "CampaignEditor" : "CampaignBrowser");
}
