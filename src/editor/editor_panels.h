// What is open over the board: a menu, a list, a panel or a dialog, one at a time. Meanwhile the tools rest.
#pragma once

#include "engine/base/maths.h"
#include "engine/objects/prefab.h"

class BoardEditorScene;

class EditorPanels {
public:
    explicit EditorPanels(BoardEditorScene& editor) : editor(editor) {}

    // Set by scenes.
    Ref<GameObject> menu, settings;
    Ref<GameObject> backdrop; // behind whatever is open
    Ref<GameObject> anchor;   // the middle of the screen, for dialogs

    void Start();
    // Does the back key close what is open? Else it leaves the editor.
    bool TakesBackKey() const { return kind != Kind::None && kind != Kind::List; }

    void ToggleMenu();
    void OpenHelp();
    void TurnHelp(int pages);

    // Each of them takes the place of what was open.
    enum class Kind {
        None,
        List,   // menus as well
        Window, // closes by a tap beside it and by the back key
        Dialog, // closes by its own buttons and keys
    };
    void Show(const Ref<GameObject>& panel, Kind newKind);
    Ref<GameObject> Make(const Ref<Prefab>& prefab, const Ref<GameObject>& at, Kind newKind,
                         Vector3 place = {}); // goes when it closes
    void Ask(int slot);                       // a question, of EditorPrefabTable.EditorPrefabs
    void OpenDialog(int slot);                // that tells BoardEditorScene.CloseDialog when it is done
    void HoldDialog();                        // one that is drawn each frame

    void Close();
    void CloseByTap(); // beside it

private:
    BoardEditorScene& editor;
    Ref<GameObject> shown;
    Kind kind = Kind::None;
    bool made = false;
    int helpPage = 0;
};
