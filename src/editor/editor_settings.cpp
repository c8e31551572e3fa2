#include "editor/editor_settings.h"

#include "audio/audio_kit.h"
#include "data/state/game_state.h"
#include "editor/board_editor_scene.h"
#include "engine/objects/class_table.h"
#include "save/progress_store.h"

MODULE(EditorSettings)
    .inherits<SettingsControls>()
    .message("Open", &EditorSettings::Open)
    .message("ToggleTileScheme", &EditorSettings::ToggleTileScheme);

void EditorSettings::Open() {
    AudioKit::Play("click");
    editor.panels.Open({.object = editor.panels.settings, .closes = [] { ProgressStore::SaveProgress(); }});
    ShowSettings();
}

void EditorSettings::ToggleTileScheme() {
    AudioKit::Play("click");
    Settings.tileScheme = 1 - Settings.tileScheme;
    ShowTileScheme();
    editor.ShowBoard();
}
