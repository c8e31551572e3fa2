// Ways from a board of the puzzle course to the next scene.
#include "audio/audio_kit.h"
#include "board/kinds/puzzle_board.h"
#include "board/level_launcher.h"
#include "data/state/game_state.h"

void PuzzleBoard::ReplayLevel() {
    AudioKit::Play("click");
    exit.StartAnew();
}

void PuzzleBoard::NextLevel() {
    AudioKit::Play("click");
    if (exit.loadingPanel) exit.loadingPanel->SetActive(true);
    LevelLauncher::Launch(0, InPlay.courseLevel + 1);
}

void PuzzleBoard::LeaveToLevels() {
    AudioKit::Play("click");
    exit.GoTo("PuzzleMap");
}
