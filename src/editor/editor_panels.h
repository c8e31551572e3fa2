// Opens menus, lists, panels and dialogs over the board in the editor. Each replaces the one before. The
// tools do nothing while one is open.
#pragma once

#include "ui/panels.h"

#include <string>

class BoardEditorScene;

class EditorPanels {
public:
    explicit EditorPanels(BoardEditorScene& editor) : editor(editor) {}

    // Set by scenes.
    Ref<GameObject> menu, settings;
    Ref<GameObject> anchor; // the middle of the screen, for dialogs

    void OpenMenu();
    void OpenSettings();
    void OpenHelp();
    void Ask(const Ref<Prefab>& question);
    // The dialog calls BoardEditorScene.CloseDialog at its end.
    void OpenDialog(const std::string& prefab);
    // For dialogs that open another board: asks first if this one would be lost.
    void OpenOther(const std::string& prefab);
    void OpenOtherNow();
    Ref<GameObject> Open(Panel panel);
    // For panels with text fields: unlike the others, a tap beside them doesn't close them.
    Ref<GameObject> OpenForm(Panel panel);
    void CloseByTap();

private:
    BoardEditorScene& editor;
    bool isForm = false;
    std::string other; // the dialog of OpenOther, until the player has confirmed
};
