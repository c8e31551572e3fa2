#include "screens/menu/menu_settings.h"

#include "audio/audio_kit.h"
#include "data/state/game_state.h"
#include "engine/objects/class_table.h"
#include "save/progress_store.h"

MODULE(MenuSettings)
    .inherits<SettingsControls>()
    .message("ToggleTileScheme", &MenuSettings::ToggleTileScheme);

void MenuSettings::Store() {
    TakeOverSwitches();
    ProgressStore::SaveProgress();
}

void MenuSettings::ToggleTileScheme() {
    AudioKit::Play("select");
    Settings.tileScheme = Settings.tileScheme == 0 ? 1 : 0;
    ShowTileScheme();
    ProgressStore::SaveProgress();
}
