#include "screens/story/campaign_story_screen.h"

#include "audio/audio_kit.h"
#include "audio/hero_voice.h"
#include "board/campaign_play.h"
#include "data/levels/separators.h"
#include "data/state/game_state.h"
#include "engine/base/text.h"
#include "engine/objects/class_table.h"
#include "engine/objects/prefab.h"
#include "save/game_data.h"
#include "ui/fitting_text.h"
#include "ui/panels.h"
#include "ui/scene_parts.h"

COMPONENT(CampaignStoryScreen)
    .inherits<StoryScreen>()
    .field("finishPanel", &CampaignStoryScreen::finishPanel)
    .field("rateButton", &CampaignStoryScreen::rateButton)
    .field("heroPicture", &CampaignStoryScreen::heroPicture)
    .field("finishTitle", &CampaignStoryScreen::finishTitle)
    .field("finishWords", &CampaignStoryScreen::finishWords)
    .message("OpenRating", &CampaignStoryScreen::OpenRating);

void CampaignStoryScreen::Start() {
    finishPanel->SetActive(false);
    StoryScreen::Start();
}

StoryPack CampaignStoryScreen::Find() {
    if (CampaignPlay::IsOver()) wayOn = "The end";
    return CampaignPlay::Story();
}

void CampaignStoryScreen::GoOn() {
    if (CampaignPlay::IsOver() && !std::exchange(finished, true)) return ShowFinish();
    ShowLoading();
    CampaignPlay::LeaveStory();
}

// Which campaign his victory has opened; none when it was not the newest.
static std::string NextCampaign() {
    const int next = GameState.BuiltInCampaignIndex;
    if (next < 1 || next != GameState.LastOpenCampaign || next >= GameState.BuiltInCampaignNames.Count())
        return "";
    GameData::LoadBundledCampaign(GameState.BuiltInCampaignNames[next]);
    return Split(std::exchange(GameState.CampaignText, ""), Separators::CampaignField)[0];
}

void CampaignStoryScreen::ShowFinish() {
    AudioKit::Play("level-up");
    PlayHeroVoice("hero-cheer");
    pagePanel->SetActive(false);
    endPanel->SetActive(false);
    skipButton->SetActive(false);
    finishPanel->SetActive(true);
    heroPicture->SetTexture(Resources::Load<Texture2D>("looks/" + StoryPicture("hero")));
    const std::string& mode = GameState.PlayModeText;
    const std::string next = NextCampaign();
    WriteWithin(560, finishTitle, GameState.CampaignTitle);
    Write(finishWords, mode == PlayModes::CampaignEditor ? "That is how it ends."
                       : next.empty()                    ? "All its boards are yours."
                                      : "All its boards are yours. A new campaign is open: " + next + ".");
    Show(rateButton, mode == PlayModes::Opened || mode == PlayModes::SavedList);
    Write(nextLabel, mode == PlayModes::CampaignEditor ? "To the editor" : "To the campaigns");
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
