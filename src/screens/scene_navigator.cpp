#include "screens/scene_navigator.h"

#include "audio/audio_kit.h"
#include "engine/class_table.h"
#include "engine/scene.h"
#include "screens/level_launcher.h"

COMPONENT(SceneNavigator)
    .message("StartModeOne", &SceneNavigator::StartModeOne)
    .message("StartModeTwo", &SceneNavigator::StartModeTwo)
    .message("SelectModeThree", &SceneNavigator::SelectModeThree)
    .message("GoBack", &SceneNavigator::GoBack);

void SceneNavigator::Start() {
    AudioKit::PlayMusic("music-menu");
}

void SceneNavigator::StartModeOne() {
    AudioKit::Play("click");
    LevelLauncher::ChooseBoard(PuzzleRules);
    LoadScene("SetZero");
}

void SceneNavigator::StartModeTwo() {
    AudioKit::Play("click");
    LevelLauncher::ChooseBoard(MapRules);
    LoadScene("StageSelect");
}

void SceneNavigator::SelectModeThree() {
    AudioKit::Play("click");
    LevelLauncher::ChooseBoard(QuestRules);
}

void SceneNavigator::GoBack() {
    LoadScene("MainMenu");
}
