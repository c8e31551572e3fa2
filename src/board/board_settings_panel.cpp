#include "board/board_settings_panel.h"

#include "audio/audio_kit.h"
#include "board/board.h"
#include "data/state/game_state.h"
#include "engine/objects/class_table.h"
#include "engine/objects/game_object.h"
#include "save/progress_store.h"
#include "ui/scene_parts.h"

MODULE(BoardSettingsPanel)
    .field("panel", &BoardSettingsPanel::panel)
    .field("testPanel", &BoardSettingsPanel::testPanel)
    .field("leavePanel", &BoardSettingsPanel::leavePanel)
    .field("listPanel", &BoardSettingsPanel::listPanel)
    .field("restartButton", &BoardSettingsPanel::restartButton)
    .inherits<SettingsControls>()
    .message("Open", &BoardSettingsPanel::Open)
    .message("Close", &BoardSettingsPanel::Close)
    .message("ToggleTileScheme", &BoardSettingsPanel::ToggleTileScheme);

void BoardSettingsPanel::Start() {
    open = false;
    Show(panel, false);
}

void BoardSettingsPanel::Open() {
    if (open || !board.MakesWayForPanel()) return;
    AudioKit::Play("rustle");
    open = GameState.PanelOpen = true;
    board.ShowSidePanels(false);
    const std::string& mode = GameState.PlayModeText;
    Show(panel, true);
    const bool underTest = mode == PlayModes::Editor || mode == PlayModes::CampaignEditor;
    Show(testPanel, underTest);
    Show(leavePanel, !underTest);
    Show(listPanel, mode == PlayModes::Opened || mode == PlayModes::SavedList);

    Write(restartButton->GetComponentsInChildren<KitTextLabel>()[0],
          board.exit.HasSave() ? "Last save" : "Start again");
    ShowSettings();
}

void BoardSettingsPanel::Close() {
    if (!open) return;
    AudioKit::Play("click");
    open = GameState.PanelOpen = false;
    board.ShowSidePanels(true);
    TakeOverSwitches();
    Show(panel, false);
    ProgressStore::SaveProgress();
}

void BoardSettingsPanel::ToggleTileScheme() {
    GameState.TileScheme = 1 - GameState.TileScheme;
    if (!board.exit.SaveAndReload()) {
        GameState.TileScheme = 1 - GameState.TileScheme;
        AudioKit::Play("refuse");
    }
    ShowTileScheme();
}
