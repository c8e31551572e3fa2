#include "screens/lists/file_list_panel.h"

#include "audio/audio_kit.h"
#include "data/state/board_to_open.h"
#include "data/state/editor_state.h"
#include "data/state/in_play.h"
#include "data/tables/account_limits.h"
#include "engine/objects/class_table.h"
#include "save/progress_store.h"
#include "ui/panels.h"

COMPONENT(FileListPanel).field("saves", &FileListPanel::saves).message("OpenedBy", &FileListPanel::OpenedBy);

void FileListPanel::OpenedBy(const Ref<GameObject>& editor) {
    owner = editor;
    const SavedFolder folder =
        InPlay.mode == Modes::Puzzle ? SavedFolder::PuzzleBoards : SavedFolder::OtherBoards;
    if (!saves) return list.Open(folder, notice);
    form.name = InPlay.level.title;
    // Start with an empty field instead of the default text.
    if (InPlay.level.note != DefaultNoteText) form.note = InPlay.level.note;
    form.Open(folder, Editing.boardFile);
}

void FileListPanel::OnGui() {
    if (!saves) return DrawList();
    const SaveForm::Answer answer = form.Draw("Save your board");
    if (answer == SaveForm::Answer::Cancelled) return Panels::Dismiss();
    if (answer == SaveForm::Answer::Confirmed) Save();
}

void FileListPanel::DrawList() {
    Gui::Window window({250, 80, 460, 480}, "Open a board");
    list.DrawTabs(notice);
    const Gui::RowClick click = list.DrawNames({20, 104, 420, 286}, "No boards of this kind yet");
    notice.Draw({20, 394, 420, 24});
    {
        Gui::Disabled unlessMarked(!list.IsMarked());
        if (Gui::Button({20, 422, 130, 42}, "Delete")) list.Delete(notice);
    }
    if (Gui::CloseButton()) return Panels::Dismiss();
    if (Gui::Button({310, 422, 130, 42}, "Open") || click == Gui::RowClick::Opened || Gui::EnterPressed())
        Open();
}

void FileListPanel::Open() {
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
    const bool saysNothing = form.note.empty() && InPlay.level.note == DefaultNoteText;
    if (!ProgressStore::SaveNamed(form.name, saysNothing ? DefaultNoteText : form.note,
                                  [this] { return ProgressStore::SaveBoardFile(form.name); }))
        return form.Refuse("Can't save it: the disk may be full");
    AudioKit::Play("success");
    Close(std::string("Saved. Play it here with \"Try it out\"") +
          (MayPlay(Courses::Campaigns) ? ", or in a campaign that you make" : ""));
}

void FileListPanel::Close(const std::string& outcome) {
    owner->SendMessage("CloseDialog", outcome);
}
