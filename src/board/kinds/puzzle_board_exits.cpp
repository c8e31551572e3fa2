// Ways from a board of the puzzle course to the next scene.
#include "audio/audio_kit.h"
#include "board/kinds/puzzle_board.h"
#include "board/open_board.h"
#include "data/state/game_state.h"
#include "engine/base/text.h"

void PuzzleBoard::ReplayLevel() {
    AudioKit::Play("click");
    exit.StartAnew();
}

void PuzzleBoard::NextLevel() {
    AudioKit::Play("click");
    // The map and a board saved here go by the level that was played last.
    GameState.LevelsLastPlayed[0] = ++GameState.CourseLevel;
    GameState.LevelRecordName = "level-" + ToText(GameState.CourseLevel);
    if (exit.loadingPanel) exit.loadingPanel->SetActive(true);
    BeginLevel(rules);
}

void PuzzleBoard::LeaveToLevels() {
    AudioKit::Play("click");
    exit.GoTo("PuzzleMap");
}
