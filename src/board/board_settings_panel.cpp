#include "board/board_settings_panel.h"

#include "audio/audio_kit.h"
#include "board/board.h"
#include "data/state/game_state.h"
#include "engine/objects/class_table.h"
#include "engine/objects/game_object.h"
#include "save/progress_store.h"
#include "ui/column.h"
#include "ui/panels.h"
#include "ui/scene_parts.h"

MODULE(BoardSettingsPanel)
    .field("panel", &BoardSettingsPanel::panel)
    .field("testPanel", &BoardSettingsPanel::testPanel)
    .field("leavePanel", &BoardSettingsPanel::leavePanel)
    .field("listPanel", &BoardSettingsPanel::listPanel)
    .field("restartButton", &BoardSettingsPanel::restartButton)
    .field("column", &BoardSettingsPanel::column)
    .message("Open", &BoardSettingsPanel::Open)
    .message("ShowOtherWalls", &BoardSettingsPanel::ShowOtherWalls);

void BoardSettingsPanel::Open() {
    if (!board.MakesWayForPanel()) return;
    AudioKit::Play("rustle");
    const std::string& mode = ToOpen.origin;
    Panels::Open({.object = panel, .closes = [] { ProgressStore::SaveProgress(); }});
    const bool underTest = mode == PlayModes::Editor || mode == PlayModes::CampaignEditor;
    Show(testPanel, underTest);
    Show(leavePanel, !underTest);
    Show(listPanel, mode == PlayModes::Opened || mode == PlayModes::SavedList);

    // Where a fall ends the run, there is no other beginning.
    const bool saved = board.exit.HasSave();
    Show(restartButton, saved || !board.rules.fallEndsRun);
    for (const Ref<KitTextLabel>& label : restartButton->GetComponentsInChildren<KitTextLabel>(true))
        Write(label, saved ? "Last save" : "Start again");
    column->Arrange();
}

void BoardSettingsPanel::ShowOtherWalls() {
    if (board.exit.SaveAndReload()) return;
    Settings.tileScheme = 1 - Settings.tileScheme; // back to those that are there
    AudioKit::Play("refuse");
}
