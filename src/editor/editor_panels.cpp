#include "editor/editor_panels.h"

#include "audio/audio_kit.h"
#include "data/editor_prefab_table.h"
#include "data/game_state.h"
#include "editor/board_editor_scene.h"
#include "engine/class_table.h"
#include "engine/scene.h"
#include "ui/placing.h"

MODULE(EditorPanels)
    .field("menu", &EditorPanels::menu)
    .field("settings", &EditorPanels::settings)
    .field("backdrop", &EditorPanels::backdrop)
    .field("anchor", &EditorPanels::anchor)
    .message("ToggleMenu", &EditorPanels::ToggleMenu)
    .message("OpenHelp", &EditorPanels::OpenHelp)
    .message("TurnHelp", &EditorPanels::TurnHelp)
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
    Show(menu);
}

void EditorPanels::OpenHelp() {
    AudioKit::Play("click");
    helpPage = 0;
    Make(EditorPrefabTable.EditorPrefabs[firstHelpPage], anchor);
}

void EditorPanels::TurnHelp(int pages) {
    AudioKit::Play("rustle");
    helpPage = (helpPage + pages + helpPages) % helpPages;
    Make(EditorPrefabTable.EditorPrefabs[firstHelpPage + helpPage], anchor);
}

void EditorPanels::Show(const Ref<GameObject>& panel) {
    editor.tools.PutBack();
    Close();
    shown = panel;
    shown->SetActive(true);
    backdrop->SetActive(true);
    GameState.PanelOpen = true;
}

Ref<GameObject> EditorPanels::Make(const Ref<Prefab>& prefab, const Ref<GameObject>& at, Vector3 place) {
    Show(PlaceAt(at, prefab, editor.gameObject, place));
    made = true;
    return shown;
}

void EditorPanels::OpenDialog(int slot) {
    AudioKit::Play("click");
    editor.tools.PutBack();
    LevelData.FindBossLevel();
    LevelData.FindWorldStyle();
    Make(EditorPrefabTable.EditorPrefabs[slot], anchor)
        ->SendMessage("OpenedBy", Ref<GameObject>(editor.gameObject), false);
    dialogOpen = true;
}

void EditorPanels::HoldDialog() {
    editor.tools.PutBack();
    Close();
    dialogOpen = true;
    backdrop->SetActive(true);
    GameState.PanelOpen = true;
}

void EditorPanels::Close() {
    if (!shown && !dialogOpen) return;
    if (dialogOpen) editor.backKey.Hold("back");
    if (made)
        Destroy(shown);
    else if (shown)
        shown->SetActive(false);
    shown = nullptr;
    made = dialogOpen = false;
    backdrop->SetActive(false);
    GameState.PanelOpen = false;
}

void EditorPanels::CloseByTap() {
    if (dialogOpen) return;
    if (shown == settings) return editor.settings.Close();
    AudioKit::Play("click");
    Close();
}
