// Ways from a board of the first course to the next scene.
#include "audio/audio_kit.h"
#include "board/board_scene.h"
#include "data/game_state.h"
#include "engine/text.h"
#include "save/progress_store.h"

void BoardScene::ReplayLevel() {
    AudioKit::Play("click");
    exit.StartAnew();
}

void BoardScene::NextLevel() {
    AudioKit::Play("click");
    // The map and a board saved here go by the level that was played last.
    GameState.LevelsLastPlayed[0] = ++GameState.CourseLevel;
    GameState.LevelRecordName = "level-" + ToText(GameState.CourseLevel);
    GameState.BoardSceneSaveExists = GameState.BoardSceneResumeRequested = false;
    BoardExit::HandOverLevel(rules);
    ProgressStore::SaveProgress();
    exit.GoTo(CurrentScene());
}

void BoardScene::LeaveToLevels() {
    AudioKit::Play("click");
    GameState.PanelOpen = false;
    exit.GoTo("SetZero");
}
