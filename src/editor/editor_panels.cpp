#include "editor/editor_panels.h"

#include "audio/audio_kit.h"
#include "data/prefabs/editor_prefab_table.h"
#include "data/state/game_state.h"
#include "editor/board_editor_scene.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"
#include "ui/placing.h"

MODULE(EditorPanels)
    .field("menu", &EditorPanels::menu)
    .field("settings", &EditorPanels::settings)
    .field("backdrop", &EditorPanels::backdrop)
    .field("anchor", &EditorPanels::anchor)
    .message("ToggleMenu", &EditorPanels::ToggleMenu)
    .message("OpenHelp", &EditorPanels::OpenHelp)
    .message("TurnHelp", &EditorPanels::TurnHelp)
    .message("Ask", &EditorPanels::Ask)
    .message("OpenDialog", &EditorPanels::OpenDialog)
    .message("Close", &EditorPanels::Close)
    .message("CloseByTap", &EditorPanels::CloseByTap);

static constexpr int firstHelpPage = 23, helpPages = 2; // of EditorPrefabTable.EditorPrefabs

void EditorPanels::Start() {
    for (const Ref<GameObject>& panel : {menu, settings, backdrop}) panel->SetActive(false);
    GameState.PanelOpen = false;
}

void EditorPanels::ToggleMenu() {
    if (shown == menu) return CloseByTap();
    AudioKit::Play("open");
    Show(menu, Kind::List);
}

void EditorPanels::OpenHelp() {
    AudioKit::Play("click");
    helpPage = 0;
    Make(EditorPrefabTable.EditorPrefabs[firstHelpPage], anchor, Kind::Window);
}

void EditorPanels::TurnHelp(int pages) {
    AudioKit::Play("rustle");
    helpPage = (helpPage + pages + helpPages) % helpPages;
    Make(EditorPrefabTable.EditorPrefabs[firstHelpPage + helpPage], anchor, Kind::Window);
}

void EditorPanels::Show(const Ref<GameObject>& panel, Kind newKind) {
    editor.tools.PutBack();
    Close();
    shown = panel;
    kind = newKind;
    if (shown) shown->SetActive(true);
    editor.Say("");
    backdrop->SetActive(true);
    GameState.PanelOpen = true;
}

Ref<GameObject> EditorPanels::Make(const Ref<Prefab>& prefab, const Ref<GameObject>& at, Kind newKind,
                                   Vector3 place) {
    Show(PlaceAt(at, prefab, editor.gameObject, place), newKind);
    made = true;
    return shown;
}

void EditorPanels::Ask(int slot) {
    AudioKit::Play("click");
    Make(EditorPrefabTable.EditorPrefabs[slot], anchor, Kind::Window);
}

void EditorPanels::OpenDialog(int slot) {
    AudioKit::Play("click");
    editor.tools.PutBack();
    LevelData.FindBossLevel();
    LevelData.FindWorldStyle();
    Make(EditorPrefabTable.EditorPrefabs[slot], anchor, Kind::Dialog)
        ->SendMessage("OpenedBy", Ref<GameObject>(editor.gameObject));
}

void EditorPanels::HoldDialog() {
    Show(nullptr, Kind::Dialog);
}

void EditorPanels::Close() {
    if (kind == Kind::None) return;
    // The press that closes a dialog does not leave the editor as well.
    if (kind == Kind::Dialog) editor.backKey.Hold("back");
    if (made)
        Destroy(shown);
    else if (shown)
        shown->SetActive(false);
    shown = nullptr;
    made = false;
    kind = Kind::None;
    backdrop->SetActive(false);
    GameState.PanelOpen = false;
}

void EditorPanels::CloseByTap() {
    if (kind == Kind::Dialog) return;
    if (shown == settings) return editor.settings.Close();
    AudioKit::Play("click");
    Close();
}
