#include "hud/status_panel.h"

#include "engine/class_table.h"

COMPONENT(StatusPanel).order(Order::Panel);

void StatusPanel::ShowSaveNotice() {}
