#include "board/kinds/journey_board.h"

#include "audio/audio_kit.h"
#include "board/open_board.h"
#include "data/state/game_state.h"
#include "engine/base/text.h"
#include "engine/objects/class_table.h"

COMPONENT(JourneyBoard)
    .inherits<DiceBoard>()
    .message("LeaveToLevels", &JourneyBoard::LeaveToLevels)
    .order(Order::Board);

void JourneyBoard::ReplayLevel() {
    AudioKit::Play("click");
    exit.StartAnew();
}

void JourneyBoard::NextLevel() {
    AudioKit::Play("click");
    GameState.LevelsLastPlayed[GameState.HardModeOn ? 2 : 1] = ++GameState.CourseLevel;
    GameState.LevelRecordName = "level-" + ToText(GameState.CourseLevel);
    if (exit.loadingPanel) exit.loadingPanel->SetActive(true);
    BeginLevel(rules);
}

void JourneyBoard::LeaveToLevels() {
    AudioKit::Play("click");
    exit.GoTo("MainMenu");
}
