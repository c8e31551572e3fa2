// The settings of the main menu. They are saved when the panel closes.
#pragma once

#include "ui/settings_controls.h"

class MenuSettings : public SettingsControls {
public:
    void Show() { ShowSettings(); }
    void Store();
    void ToggleTileScheme();
};
