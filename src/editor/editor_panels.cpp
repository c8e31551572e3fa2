#include "editor/editor_panels.h"

#include "audio/audio_kit.h"
#include "data/levels/level_grids.h"
#include "data/state/in_play.h"
#include "editor/board_editor_scene.h"
#include "engine/objects/class_table.h"
#include "engine/objects/prefab.h"
#include "save/progress_store.h"

MODULE(EditorPanels)
    .field("menu", &EditorPanels::menu)
    .field("settings", &EditorPanels::settings)
    .field("anchor", &EditorPanels::anchor)
    .message("OpenMenu", &EditorPanels::OpenMenu)
    .message("OpenSettings", &EditorPanels::OpenSettings)
    .message("OpenHelp", &EditorPanels::OpenHelp)
    .message("OpenDialog", &EditorPanels::OpenDialog)
    .message("OpenOther", &EditorPanels::OpenOther)
    .message("OpenOtherNow", &EditorPanels::OpenOtherNow)
    .message("CloseByTap", &EditorPanels::CloseByTap);

void EditorPanels::OpenMenu() {
    AudioKit::Play("open");
    Open({.object = menu});
}

void EditorPanels::OpenSettings() {
    AudioKit::Play("click");
    Open({.object = settings, .closes = [] { ProgressStore::SaveProgress(); }});
}

void EditorPanels::OpenHelp() {
    AudioKit::Play("click");
    const auto page = [](const char* name) { return Resources::Load<Prefab>(name); };
    Open({.pages = {page("editor/help-page-1"), page("editor/help-page-2")}, .at = anchor});
}

void EditorPanels::Ask(const Ref<Prefab>& question) {
    AudioKit::Play("click");
    Open({.pages = {question}, .at = anchor, .buttonTarget = editor.gameObject});
}

void EditorPanels::OpenDialog(const std::string& prefab) {
    AudioKit::Play("click");
    editor.tools.PutBack();
    FindBoss(InPlay);
    OpenForm({.pages = {Resources::Load<Prefab>(prefab)}, .at = anchor})
        ->SendMessage("OpenedBy", Ref<GameObject>(editor.gameObject));
}

void EditorPanels::OpenOther(const std::string& prefab) {
    other = prefab;
    if (editor.files.IsSaved()) return OpenOtherNow();
    Ask(Resources::Load<Prefab>("editor/other-board-dialog"));
}

void EditorPanels::OpenOtherNow() {
    OpenDialog(other);
}

Ref<GameObject> EditorPanels::Open(Panel panel) {
    editor.tools.PutBack();
    Panels::Close();
    editor.Say("");
    isForm = false;
    return Panels::Open(std::move(panel));
}

Ref<GameObject> EditorPanels::OpenForm(Panel panel) {
    const Ref<GameObject> form = Open(std::move(panel));
    isForm = true;
    return form;
}

void EditorPanels::CloseByTap() {
    if (!isForm) Panels::Dismiss();
}
