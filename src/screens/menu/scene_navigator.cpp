#include "screens/menu/scene_navigator.h"

#include "audio/audio_kit.h"
#include "board/open_board.h"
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
    PlayAsChosen(PuzzleRules);
    LoadScene("PuzzleMap");
}

void SceneNavigator::StartJourney() {
    AudioKit::Play("click");
    PlayAsChosen(JourneyRules);
    LoadScene("StageSelect");
}

void SceneNavigator::ChooseQuest() {
    AudioKit::Play("click");
    PlayAsChosen(QuestRules);
}

void SceneNavigator::GoBack() {
    LoadScene("MainMenu");
}
