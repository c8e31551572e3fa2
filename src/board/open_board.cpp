#include "board/open_board.h"

#include "data/state/game_state.h"
#include "data/state/level_data.h"
#include "engine/objects/scene.h"
#include "save/game_data.h"
#include "save/progress_store.h"

static void Choose(const RuleSet& rules) {
    GameState.Mode = rules.Mode;
    GameState.BoardKind = rules.BoardKind;
}

void OpenBoard(const RuleSet& rules, BoardStart start) {
    Choose(rules);
    GameState.NextStart = start;
    LoadScene(rules.Scene);
}

void HandOverLevel(const RuleSet& rules) {
    Choose(rules);
    const std::string& mode = GameState.PlayModeText;
    if (mode == PlayModes::Course)
        GameData::LoadBundledLevel(GameState.LevelRecordName);
    else if (mode == PlayModes::SavedList)
        GameState.LevelText = GameState.SavedListTexts[rules.SavedList][GameState.LevelListIndex];
    else
        GameData::LoadLevelRecord(GameState.LevelRecordName);
    LevelData.OpenFromText(GameState.LevelText);
}

void BeginLevel(const RuleSet& rules) {
    HandOverLevel(rules);
    ProgressStore::ForgetBoard(rules.Mode);
    OpenBoard(rules, BoardStart::NewRun);
}
