#include "screens/menu/scene_navigator.h"

#include "audio/audio_kit.h"
#include "board/level_launcher.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"

COMPONENT(SceneNavigator)
    .message("StartPuzzles", &SceneNavigator::StartPuzzles)
    .message("StartJourney", &SceneNavigator::StartJourney)
    .message("ChooseQuest", &SceneNavigator::ChooseQuest)
    .message("GoBack", &SceneNavigator::GoBack);

void SceneNavigator::Start() {
    AudioKit::PlayMusic("music-menu");
}

void SceneNavigator::StartPuzzles() {
    AudioKit::Play("click");
    LevelLauncher::ChooseBoard(PuzzleRules);
    LoadScene("PuzzleMap");
}

void SceneNavigator::StartJourney() {
    AudioKit::Play("click");
    LevelLauncher::ChooseBoard(JourneyRules);
    LoadScene("StageSelect");
}

void SceneNavigator::ChooseQuest() {
    AudioKit::Play("click");
    LevelLauncher::ChooseBoard(QuestRules);
}

void SceneNavigator::GoBack() {
    LoadScene("MainMenu");
}
