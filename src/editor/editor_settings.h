// Volumes, and the look of the ground under all boards.
#pragma once

#include "ui/settings_controls.h"

class BoardEditorScene;

class EditorSettings : public SettingsControls {
public:
    explicit EditorSettings(BoardEditorScene& editor) : editor(editor) {}

    void Open();
    void ToggleTileScheme();

private:
    BoardEditorScene& editor;
};
