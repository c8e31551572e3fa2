#include "hud/status_panel.h"

#include "engine/class_table.h"

COMPONENT(StatusPanel).order(Order::Panel);

void StatusPanel::ShowSaveNotice() {}
void StatusPanel::ShowWornItem(int) {}
void StatusPanel::ShowHealItem() {}
void StatusPanel::ClosePanel() {}
void StatusPanel::ShowDefeatMenu() {}
void StatusPanel::ShowVictoryMenu() {}
void StatusPanel::HideEndMenu() {}
