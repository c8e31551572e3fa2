#include "screens/lists/file_list_panel.h"

#include "audio/audio_kit.h"
#include "data/levels/text_rules.h"
#include "data/state/game_state.h"
#include "engine/base/files.h"
#include "engine/controls/gui.h"
#include "engine/drawing/texture.h"
#include "engine/objects/class_table.h"
#include "save/progress_store.h"
#include "ui/panels.h"

COMPONENT(FileListPanel).field("saves", &FileListPanel::saves).message("OpenedBy", &FileListPanel::OpenedBy);

namespace {

constexpr int longestName = 20, longestNote = 99;
constexpr Color red = {1, 0.5f, 0.5f, 1};

} // namespace

void FileListPanel::OpenedBy(const Ref<GameObject>& editor) {
    owner = editor;
    name = InPlay.level.title;
    // Nobody wants to write behind the words that stand in for his own.
    if (InPlay.level.note != DefaultNoteText) note = InPlay.level.note;
    ShowTab(InPlay.mode == 1 ? 1 : 2);
    if (saves) Gui::FocusNext();
}

void FileListPanel::ShowTab(int tab) {
    Editing.listTab = tab;
    ListNames();
}

SavedFolder FileListPanel::Folder() const {
    return Editing.listTab == 1 ? SavedFolder::PuzzleBoards : SavedFolder::OtherBoards;
}

void FileListPanel::ListNames() {
    selected = -1;
    names.clear();
    message.clear();
    try {
        names = SavedTexts::Names(Folder());
    } catch (const FileError&) {
        Refuse("The folder of your boards can't be read");
    }
}

void FileListPanel::OnGui() {
    constexpr Rect place = {250, 80, 460, 480};
    Gui::Window window(place, saves ? "Save your board" : "Open a board");
    confirmed = false;
    if (saves) {
        DrawNames({20, 56, 420, 150});
        DrawForm();
    } else {
        DrawTabs();
        DrawNames({20, 100, 420, message.empty() ? 310.0f : 290.0f});
    }
    Gui::Label({20, 394, 420, 24}, message, {.color = red, .size = 18});

    constexpr float buttons = 428;
    {
        Gui::Disabled unlessSelected(selected < 0);
        if (Gui::Button({20, buttons, 110, 34}, "Delete")) Delete();
    }
    if (Gui::Button({214, buttons, 110, 34}, "Cancel")) return Panels::Dismiss();
    const char* does = !saves ? "Open" : names.Contains(name) ? "Replace" : "Save";
    confirmed = Gui::Button({330, buttons, 110, 34}, does) || confirmed || Gui::EnterPressed();
    if (confirmed) Confirm();
}

void FileListPanel::DrawTabs() {
    for (int tab : {1, 2}) {
        const Rect place = {tab == 1 ? 20.0f : 234.0f, 54, 206, 34};
        const bool shown = Editing.listTab == tab;
        if (Gui::Tab(place, tab == 1 ? "Puzzle boards" : "Journey boards", shown) && !shown) ShowTab(tab);
    }
}

void FileListPanel::DrawNames(Rect place) {
    Gui::ScrollView view(place);
    if (names.empty() && message.empty())
        Gui::Label("No boards of this kind yet", {.color = Color{1, 1, 1, 0.6f}});
    for (int i = 0; i < names.Count(); ++i) {
        const Gui::RowClick click = Gui::ListRow(names[i], i == selected);
        if (click == Gui::RowClick::Chosen) Select(i);
        if (click == Gui::RowClick::Opened) {
            Select(i);
            confirmed = true;
        }
    }
}

void FileListPanel::DrawForm() {
    Gui::Label({20, 214, 200, 24}, "Name");
    Gui::TextField({20, 240, 420, 32}, name, longestName);
    Gui::Label({20, 280, 200, 24}, "What is it about?");
    Gui::TextArea({20, 306, 420, 80}, note, longestNote);
}

void FileListPanel::Select(int place) {
    selected = place;
    name = names[place];
    message.clear();
}

void FileListPanel::Delete() {
    const std::string warning = "Press \"Delete\" once more, and it is gone";
    if (message != warning) return Refuse(warning);
    try {
        SavedTexts::Delete(Folder(), names[selected]);
    } catch (const FileError&) {
        return Refuse("This board can't be deleted: its folder can't be changed");
    }
    AudioKit::Play("erase");
    ListNames();
}

void FileListPanel::Confirm() {
    if (saves) return Save();
    if (selected < 0) {
        AudioKit::Play("refuse");
        return;
    }
    ToOpen.recordName = names[selected];
    Editing.fileWasPicked = true;
    AudioKit::Play("success");
    Close();
}

void FileListPanel::Save() {
    if (TextRules::NameFailsPattern(name)) return Refuse("A name cannot hold any of | ~ ^ ` { } \\");
    if (TextRules::IsBlank(name)) return Refuse("Give your board a name");
    if (TextRules::NameFailsPattern(note)) return Refuse("The text cannot hold any of | ~ ^ ` { } \\");
    InPlay.level.title = name;
    if (!note.empty() || InPlay.level.note != DefaultNoteText) InPlay.level.note = note;
    if (!ProgressStore::SaveBoardFile(name)) return Refuse("There is no room to save it");
    AudioKit::Play("success");
    Close("Saved as " + name);
}

void FileListPanel::Refuse(const std::string& why) {
    AudioKit::Play("refuse");
    message = why;
}

void FileListPanel::Close(const std::string& outcome) {
    owner->SendMessage("CloseDialog", outcome);
}
