#include "screens/story/stage_story_screen.h"

#include "audio/audio_kit.h"
#include "board/level_launcher.h"
#include "data/state/game_state.h"
#include "data/state/stories_told.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"
#include "save/game_data.h"
#include "save/progress_store.h"

#include <algorithm>

COMPONENT(StageStoryScreen).inherits<StoryScreen>();

StoryPack StageStoryScreen::Find() {
    number = GameState.CourseLevel;
    if (number == LevelLauncher::Ending) wayOn = "To the map";
    GameData::LoadNumberedCampaign(number);
    return ReadStoryPack(GameState.CampaignText);
}

void StageStoryScreen::GoOn() {
    ShowLoading();
    const int course = LevelLauncher::JourneyCourse();
    StoriesTold[course] = std::max(StoriesTold[course], number);
    if (number != LevelLauncher::Ending) return LevelLauncher::LaunchChosen(course);
    ProgressStore::SaveProgress();
    LoadScene(LevelLauncher::JourneyMap());
}

void StageStoryScreen::Leave() {
    AudioKit::Play("click");
    LoadScene(LevelLauncher::JourneyMap());
}
