#include "screens/story/stage_story_screen.h"

#include "audio/audio_kit.h"
#include "board/level_launcher.h"
#include "data/state/game_state.h"
#include "data/state/stories_told.h"
#include "engine/base/text.h"
#include "engine/objects/class_table.h"
#include "engine/objects/prefab.h"
#include "engine/objects/scene.h"
#include "save/game_data.h"
#include "save/progress_store.h"
#include "ui/scene_parts.h"

#include <algorithm>

COMPONENT(StageStoryScreen)
    .field("titleLabel", &StageStoryScreen::titleLabel)
    .field("pageText", &StageStoryScreen::pageText)
    .field("nextLabel", &StageStoryScreen::nextLabel)
    .field("leftPicture", &StageStoryScreen::leftPicture)
    .field("rightPicture", &StageStoryScreen::rightPicture)
    .field("backdrop", &StageStoryScreen::backdrop)
    .field("endPanel", &StageStoryScreen::endPanel)
    .field("endText", &StageStoryScreen::endText)
    .field("pagePanel", &StageStoryScreen::pagePanel)
    .field("skipButton", &StageStoryScreen::skipButton)
    .field("loadingPanel", &StageStoryScreen::loadingPanel)
    .message("NextPage", &StageStoryScreen::NextPage)
    .message("SkipStory", &StageStoryScreen::SkipStory);

void StageStoryScreen::Start() {
    AudioKit::PlayMusic("music-map");
    loadingPanel->SetActive(false);
    endPanel->SetActive(false);
    number = GameState.CourseLevel;
    GameData::LoadNumberedCampaign(number);
    pack = ReadStoryPack(GameState.CampaignText);
    Write(titleLabel, pack.title);
    ShowBackdrop();
    ShowPage();
}

void StageStoryScreen::ShowBackdrop() {
    if (pack.story.map == 0) return;
    constexpr float room = 1920; // a map is three screens wide
    Ref<GameObject> map =
        Instantiate(Resources::Load<Prefab>("screens/journey-map-" + ToText(pack.story.map)));
    map->transform.SetParent(backdrop);
    map->transform.SetLocalPosition({-room * std::clamp(pack.story.along, 0.0f, 1.0f), 0, 0});
}

void StageStoryScreen::ShowPage() {
    const StoryPage& shown = pack.story.pages[page];
    const auto show = [](const Ref<Renderer>& picture, const std::string& figure) {
        picture->SetTexture(Resources::Load<Texture2D>("looks/" + StoryPicture(figure)));
    };
    show(leftPicture, shown.left);
    show(rightPicture, shown.right);
    Write(pageText, shown.text);
    const bool last = page + 1 == pack.story.pages.Count();
    Write(nextLabel, last && !HasEnd() ? "To the board" : "Go on");
    skipButton->SetActive(!last);
}

void StageStoryScreen::ShowEnd() {
    atEnd = true;
    pagePanel->SetActive(false);
    skipButton->SetActive(false);
    endPanel->SetActive(true);
    Write(endText, pack.end[0] + "\n\n" + pack.end[1]);
    Write(nextLabel, "To the map");
}

void StageStoryScreen::NextPage() {
    if (atEnd || page + 1 == pack.story.pages.Count()) return SkipStory();
    AudioKit::Play("rustle");
    ++page;
    ShowPage();
}

void StageStoryScreen::SkipStory() {
    AudioKit::Play("select");
    if (HasEnd() && !atEnd)
        ShowEnd();
    else
        GoOn();
}

void StageStoryScreen::GoOn() {
    loadingPanel->SetActive(true);
    const int course = LevelLauncher::JourneyCourse();
    StoriesTold[course] = std::max(StoriesTold[course], number);
    if (number != LevelLauncher::Ending) return LevelLauncher::LaunchChosen(course);
    ProgressStore::SaveProgress();
    LoadScene(LevelLauncher::JourneyMap());
}
