#include "board/board_settings_panel.h"

#include "audio/audio_kit.h"
#include "board/board_controller.h"
#include "data/game_state.h"
#include "engine/class_table.h"
#include "engine/game_object.h"
#include "save/progress_store.h"

MODULE(BoardSettingsPanel)
    .field("panel", &BoardSettingsPanel::panel)
    .field("testPanel", &BoardSettingsPanel::testPanel)
    .field("listPanel", &BoardSettingsPanel::listPanel)
    .inherits<SettingsControls>()
    .message("Open", &BoardSettingsPanel::Open)
    .message("Close", &BoardSettingsPanel::Close)
    .message("ToggleTileScheme", &BoardSettingsPanel::ToggleTileScheme);

namespace {

void Show(const Ref<GameObject>& object, bool shown) {
    if (object) object->SetActive(shown);
}

} // namespace

void BoardSettingsPanel::Start() {
    open = false;
    Show(panel, false);
}

void BoardSettingsPanel::Open() {
    if (open || GameState.PanelOpen || board.inFight) return;
    AudioKit::Play("rustle");
    open = GameState.PanelOpen = true;
    const std::string& mode = GameState.PlayModeText;
    Show(panel, true);
    Show(testPanel, mode == PlayModes::Editor || mode == PlayModes::CampaignEditor);
    Show(listPanel, mode == PlayModes::Opened || mode == PlayModes::SavedList);

    ShowSettings();
}

void BoardSettingsPanel::Close() {
    if (!open) return;
    AudioKit::Play("click");
    open = GameState.PanelOpen = false;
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
