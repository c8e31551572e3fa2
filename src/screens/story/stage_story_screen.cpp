#include "screens/story/stage_story_screen.h"

#include "audio/audio_kit.h"
#include "board/level_launcher.h"
#include "data/state/in_play.h"
#include "data/state/player_progress.h"
#include "engine/objects/class_table.h"
#include "save/game_data.h"
#include "save/progress_store.h"

#include <utility>

COMPONENT(StageStoryScreen).inherits<StoryScreen>();

StoryPack StageStoryScreen::Find() {
    names = {{"mon101", "Captain Glup"}, {"mon202", "Captain Glup"}, {"mon303", "General Glup"},
             {"mon401", "Glup"},         {"mon181", "Soot"},         {"mon381", "Slag"},
             {"mon481", "Bellows"},      {"end191", "The king"}};
    number = InPlay.courseLevel;
    if (number == LevelLauncher::Ending) wayOn = "The end";
    return ReadStoryPack(GameData::NumberedCampaign(number));
}

void StageStoryScreen::GoOn() {
    if (number != LevelLauncher::Ending) {
        AudioKit::Play("open");
        ShowLoading();
        return LevelLauncher::LaunchTold();
    }
    const int course = CourseInPlay();
    Progress.endingsTold[course - 1] = true;
    ProgressStore::SaveProgress();
    if (std::exchange(finished, true)) {
        ShowLoading();
        return LevelLauncher::OpenJourney();
    }
    ShowFinish("The journey is over",
               course == Courses::Journey
                   ? "The land is open again, from the Green Fell to the Dusk. Want more? "
                     "The same journey waits by night."
                   : "By day and by night: nobody has ever gone further.",
               "To the map");
}

void StageStoryScreen::Leave() {
    AudioKit::Play("click");
    finished = true;
    if (number == LevelLauncher::Ending) return GoOn(); // it would begin again
    LevelLauncher::OpenJourney();
}
