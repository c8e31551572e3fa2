#include "screens/menu/scene_navigator.h"

#include "audio/audio_kit.h"
#include "board/level_launcher.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"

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
    LoadScene("PuzzleMap");
}

void SceneNavigator::StartModeTwo() {
    AudioKit::Play("click");
    LevelLauncher::ChooseBoard(JourneyRules);
    LoadScene("StageSelect");
}

void SceneNavigator::SelectModeThree() {
    AudioKit::Play("click");
    LevelLauncher::ChooseBoard(QuestRules);
}

void SceneNavigator::GoBack() {
    LoadScene("MainMenu");
}
