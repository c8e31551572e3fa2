#include "hud/upgrade_panel.h"

void UpgradePanel::Open() {}
