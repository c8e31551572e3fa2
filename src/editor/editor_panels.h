// What is open over the board: a menu, a list, a panel or a dialog, one at a time. Meanwhile the tools rest.
#pragma once

#include "engine/maths.h"
#include "engine/prefab.h"

class BoardEditorScene;

class EditorPanels {
public:
    explicit EditorPanels(BoardEditorScene& editor) : editor(editor) {}

    // Set by scenes.
    Ref<GameObject> menu, settings;
    Ref<GameObject> backdrop; // behind whatever is open
    Ref<GameObject> anchor;   // the middle of the screen, for dialogs

    void Start();
    bool IsDialogOpen() const { return dialogOpen; } // it takes the keyboard

    void ToggleMenu();
    void OpenHelp();
    void TurnHelp(int pages);

    // Each of them takes the place of what was open.
    void Show(const Ref<GameObject>& panel);
    Ref<GameObject> Make(const Ref<Prefab>& prefab, const Ref<GameObject>& at,
                         Vector3 place = {}); // goes when it closes
    void OpenDialog(int slot); // of EditorPrefabTable.EditorPrefabs; closed by its own buttons and keys only
    void HoldDialog();         // one that is drawn each frame

    void Close();
    void CloseByTap(); // beside a menu or list

private:
    BoardEditorScene& editor;
    Ref<GameObject> shown;
    bool made = false, dialogOpen = false;
    int helpPage = 0;
};
