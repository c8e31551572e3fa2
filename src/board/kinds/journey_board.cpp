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

// Each hero class has its own, in both courses. Whoever falls has it as it was before the board.
static std::string& KeptBag() {
    return (GameState.HardModeOn ? GameState.BagTextsHard : GameState.BagTextsNormal)[GameState.HeroClass];
}

std::string JourneyBoard::BagAtStart() const {
    return GameState.PlayModeText == PlayModes::Course ? KeptBag() : std::string();
}

void JourneyBoard::Win() {
    if (GameState.PlayModeText == PlayModes::Course) KeptBag() = GameState.BagText;
    DiceBoard::Win();
}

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
