#include "screens/story/campaign_story_screen.h"

#include "audio/audio_kit.h"
#include "board/campaign_play.h"
#include "data/levels/separators.h"
#include "data/state/board_to_open.h"
#include "data/state/courses.h"
#include "data/state/in_play.h"
#include "data/state/player_progress.h"
#include "engine/base/text.h"
#include "engine/objects/class_table.h"
#include "engine/objects/prefab.h"
#include "save/game_data.h"
#include "save/kept_games.h"
#include "ui/panels.h"
#include "ui/scene_parts.h"

COMPONENT(CampaignStoryScreen)
    .inherits<StoryScreen>()
    .field("rateButton", &CampaignStoryScreen::rateButton)
    .message("OpenRating", &CampaignStoryScreen::OpenRating);

StoryPack CampaignStoryScreen::Find() {
    if (CampaignPlay::IsOver()) wayOn = "The end";
    friendsSpeak = InPlay.campaign.number != -1;
    return CampaignPlay::Story();
}

void CampaignStoryScreen::GoOn() {
    if (CampaignPlay::IsOver() && !std::exchange(finished, true)) return Finish();
    ShowLoading();
    CampaignPlay::LeaveStory();
}

// Title of the campaign that follows this one, if the player has not finished it yet. Empty: none.
static std::string NextCampaign() {
    const int next = InPlay.campaign.number;
    if (next < Progress.lastOpenCampaign || next >= std::ssize(OwnCampaigns)) return "";
    return Split(GameData::BundledCampaign(OwnCampaigns[next]), Separators::CampaignField)[0];
}

void CampaignStoryScreen::Finish() {
    KeptGames::UpdateFiles(GameEvent::Ends);
    const std::string& mode = ToOpen.origin;
    const std::string next = NextCampaign();
    const std::string won = "You won every board with a hero of level " + ToText(InPlay.hero.level) + ".";
    ShowFinish(InPlay.campaign.title,
               mode == PlayModes::CampaignEditor ? "That's how it ends."
               : next.empty()                    ? won
                                                 : won + "\nThe next campaign is open: " + next + ".",
               mode == PlayModes::CampaignEditor ? "To the editor" : "To the campaigns");
    Show(rateButton, mode == PlayModes::Opened || mode == PlayModes::SavedList);
}

void CampaignStoryScreen::OpenRating() {
    AudioKit::Play("rustle");
    Panels::Open(
        {.pages = {Resources::Load<Prefab>("panels/end-dialog-a")}, .at = finishPanel, .place = {0, 0, -20}});
}

void CampaignStoryScreen::Leave() {
    AudioKit::Play("click");
    CampaignPlay::Leave();
}
