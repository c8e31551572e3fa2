// What opens over the board in the editor: a menu, a list, a panel or a dialog. Each takes the place of the
// one before it. Meanwhile the tools rest.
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
    void OpenDialog(const std::string& prefab); // that tells BoardEditorScene.CloseDialog when it is done
    void
    OpenOther(const std::string& prefab); // the same, for another board: asks first when this one is lost
    void OpenOtherNow();
    Ref<GameObject> Open(Panel panel);
    // The player writes in it: a tap beside it closes everything else.
    Ref<GameObject> OpenForm(Panel panel);
    void CloseByTap();

private:
    BoardEditorScene& editor;
    bool isForm = false;
    std::string other; // the dialog that brings another board
};
