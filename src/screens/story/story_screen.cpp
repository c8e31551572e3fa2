#include "screens/story/story_screen.h"

#include "audio/audio_kit.h"
#include "audio/hero_voice.h"
#include "engine/base/text.h"
#include "engine/objects/class_table.h"
#include "engine/objects/prefab.h"
#include "screens/story/figure_picture.h"
#include "ui/fitting_text.h"
#include "ui/panels.h"
#include "ui/scene_parts.h"

#include <algorithm>

COMPONENT(StoryScreen)
    .field("titleLabel", &StoryScreen::titleLabel)
    .field("speaker", &StoryScreen::speaker)
    .field("pageText", &StoryScreen::pageText)
    .field("nextLabel", &StoryScreen::nextLabel)
    .field("leftPicture", &StoryScreen::leftPicture)
    .field("rightPicture", &StoryScreen::rightPicture)
    .field("backdrop", &StoryScreen::backdrop)
    .field("endPanel", &StoryScreen::endPanel)
    .field("endText", &StoryScreen::endText)
    .field("pagePanel", &StoryScreen::pagePanel)
    .field("skipButton", &StoryScreen::skipButton)
    .field("loadingPanel", &StoryScreen::loadingPanel)
    .field("finishPanel", &StoryScreen::finishPanel)
    .field("heroPicture", &StoryScreen::heroPicture)
    .field("finishTitle", &StoryScreen::finishTitle)
    .field("finishWords", &StoryScreen::finishWords)
    .message("NextPage", &StoryScreen::NextPage)
    .message("SkipStory", &StoryScreen::SkipStory)
    .message("Leave", &StoryScreen::Leave);

// Dims the right figure: the left one speaks.
static constexpr Color listening = {0.6f, 0.58f, 0.68f, 1};

void StoryScreen::Start() {
    AudioKit::PlayMusic("music-story");
    loadingPanel->SetActive(false);
    endPanel->SetActive(false);
    finishPanel->SetActive(false);
    pack = Find();
    Write(titleLabel, pack.title);
    ShowBackdrop();
    if (!pack.story.pages.empty())
        ShowPage();
    else if (HasEnd())
        ShowEnd();
    else
        GoOn();
}

void StoryScreen::Update() {
    if (Panels::BackPressed()) SkipStory();
}

void StoryScreen::ShowBackdrop() {
    if (pack.story.map == 0) return;
    constexpr float room = 1920; // a map is three screens wide
    Ref<GameObject> map =
        Instantiate(Resources::Load<Prefab>("screens/journey-map-" + ToText(pack.story.map)));
    map->transform.SetParent(backdrop);
    map->transform.SetLocalPosition({-room * std::clamp(pack.story.along, 0.0f, 1.0f), 0, 0});
}

void StoryScreen::ShowPage() {
    const StoryPage& shown = pack.story.pages[page];
    rightPicture->SetColor(listening);
    leftPicture->SetTexture(PictureOfFigure(shown.left));
    rightPicture->SetTexture(PictureOfFigure(shown.right));
    const auto known = names.find(shown.left);
    const std::string name = known != names.end() ? known->second : NameOfFigure(shown.left, friendsSpeak);
    Write(speaker, name);
    Show(speaker->gameObject->transform.Parent()->gameObject, !name.empty());
    WriteInside({772, 112}, pageText, shown.text);
    const bool last = page + 1 == pack.story.pages.Count();
    Write(nextLabel, last && !HasEnd() ? wayOn : "Continue");
    skipButton->SetActive(!last);
}

void StoryScreen::ShowLoading() {
    loadingPanel->SetActive(true);
}

void StoryScreen::ShowEnd() {
    atEnd = true;
    pagePanel->SetActive(false);
    skipButton->SetActive(false);
    endPanel->SetActive(true);
    WriteInside({760, 280}, endText, pack.end.Together());
    Write(nextLabel, wayOn);
}

void StoryScreen::ShowFinish(const std::string& title, const std::string& words, const std::string& next) {
    AudioKit::Play("level-up");
    PlayHeroVoice("hero-cheer");
    pagePanel->SetActive(false);
    endPanel->SetActive(false);
    skipButton->SetActive(false);
    finishPanel->SetActive(true);
    heroPicture->SetTexture(PictureOfFigure("hero"));
    WriteWithin(560, finishTitle, title);
    Write(finishWords, words);
    Write(nextLabel, next);
}

void StoryScreen::NextPage() {
    AudioKit::Play("rustle");
    if (atEnd || page + 1 >= pack.story.pages.Count()) return EndStory();
    ++page;
    ShowPage();
}

void StoryScreen::SkipStory() {
    AudioKit::Play("select");
    EndStory();
}

void StoryScreen::EndStory() {
    if (HasEnd() && !atEnd)
        ShowEnd();
    else
        GoOn();
}
