#include "board/board_settings_panel.h"

void BoardSettingsPanel::Start() {}
void BoardSettingsPanel::Open() {}
void BoardSettingsPanel::Close() {}
