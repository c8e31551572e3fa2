#include "screens/lists/file_list_panel.h"

#include "audio/audio_kit.h"
#include "data/levels/level_text.h"
#include "data/levels/text_rules.h"
#include "data/state/board_to_open.h"
#include "data/state/editor_state.h"
#include "data/state/in_play.h"
#include "engine/drawing/texture.h"
#include "engine/objects/class_table.h"
#include "save/progress_store.h"
#include "ui/panels.h"

COMPONENT(FileListPanel).field("saves", &FileListPanel::saves).message("OpenedBy", &FileListPanel::OpenedBy);

namespace {

constexpr int longestName = 20, longestNote = 99;

// False: the file has an older version of the board in work. A board that was never named may be another one
// than the last with the default name, and a board of another player may be called like an own one.
bool IsOther(SavedFolder folder, const std::string& name) try {
    return name != InPlay.level.title || name == DefaultTitleText ||
           ReadLevelText(SavedTexts::Load(folder, name)).author != InPlay.level.author;
} catch (const Failure&) {
    return true; // it can't be read
}

} // namespace

void FileListPanel::OpenedBy(const Ref<GameObject>& editor) {
    owner = editor;
    name = InPlay.level.title;
    // Start with an empty field instead of the default text.
    if (InPlay.level.note != DefaultNoteText) note = InPlay.level.note;
    list.Open(InPlay.mode == Modes::Puzzle ? SavedFolder::PuzzleBoards : SavedFolder::OtherBoards, notice);
    if (saves) Gui::FocusNext();
}

void FileListPanel::OnGui() {
    constexpr Rect place = {250, 80, 460, 480};
    Gui::Window window(place, saves ? "Save your board" : "Open a board");
    if (saves) {
        DrawNames({20, 56, 420, 150});
        DrawForm();
    } else {
        list.DrawTabs(notice);
        DrawNames({20, 104, 420, 286});
    }
    notice.Draw({20, 394, 420, 24});

    constexpr float buttons = 422;
    {
        Gui::Disabled unlessMarked(!list.IsMarked());
        if (Gui::Button({20, buttons, 130, 42}, "Delete")) list.Delete(notice);
    }
    if (Gui::CloseButton()) return Panels::Dismiss();
    const char* does = !saves ? "Open" : list.Has(name) ? "Replace" : "Save";
    confirmed = Gui::Button({310, buttons, 130, 42}, does) || confirmed || Gui::EnterPressed();
    if (confirmed) Confirm();
}

void FileListPanel::DrawNames(Rect place) {
    const Gui::RowClick click = list.DrawNames(place, "No boards of this kind yet");
    if (click != Gui::RowClick::None) name = list.Marked();
    confirmed = click == Gui::RowClick::Opened;
}

void FileListPanel::DrawForm() {
    Gui::Label({20, 214, 200, 24}, "Name");
    Gui::TextField({20, 240, 420, 32}, name, longestName);
    Gui::Label({20, 280, 200, 24}, "What is it about?");
    Gui::TextArea({20, 306, 420, 80}, note, longestNote);
}

void FileListPanel::Confirm() {
    if (saves) return Save();
    if (!list.IsMarked()) {
        AudioKit::Play("refuse");
        return;
    }
    ToOpen.recordName = list.Marked();
    Editing.listTab = list.LastBoards() == SavedFolder::PuzzleBoards ? 1 : 2;
    Editing.fileWasPicked = true;
    AudioKit::Play("success");
    Close();
}

void FileListPanel::Save() {
    if (TextRules::NameFailsPattern(name)) return notice.Say("A name can't contain | ~ ^ ` { } \\");
    if (TextRules::IsBlank(name)) return notice.Say("Give your board a name");
    if (TextRules::NameFailsPattern(note)) return notice.Say("The text can't contain | ~ ^ ` { } \\");
    const bool isOther = list.Has(name) && IsOther(list.LastBoards(), name);
    if (isOther && !notice.Insists("Press again to replace \"" + name + "\"")) return;
    InPlay.level.title = name;
    if (!note.empty() || InPlay.level.note != DefaultNoteText) InPlay.level.note = note;
    if (!ProgressStore::SaveBoardFile(name)) return notice.Say("Can't save it: the disk may be full");
    AudioKit::Play("success");
    Close("Saved. Play it here with \"Try it out\", or in a campaign that you make");
}

void FileListPanel::Close(const std::string& outcome) {
    owner->SendMessage("CloseDialog", outcome);
}
