#include "screens/campaign/saved_text_dialog.h"

#include "audio/audio_kit.h"
#include "engine/base/failures.h"
#include "engine/controls/gui.h"

void SavedTextDialog::Open(SavedFolder in, FormNotice& notice) {
    folder = in;
    if (HasBoards()) lastBoards = folder;
    marked = -1;
    try {
        names = SavedTexts::Names(folder);
    } catch (const Failure&) {
        names.clear();
        notice.Say("The folder can't be read");
    }
}

SavedTextDialog::Answer SavedTextDialog::Draw(FormNotice& notice) {
    Gui::Window window({250, 90, 460, 460}, HasBoards() ? "Which board?" : "Open a campaign");
    if (HasBoards()) DrawTabs(notice);
    bool opens = DrawNames();
    notice.Draw({20, 376, 420, 24});
    if (Gui::Button({214, 408, 110, 34}, "Cancel") || Gui::EscapePressed()) return Answer::Cancelled;

    Gui::Disabled unlessMarked(marked < 0);
    if (Gui::Button({20, 408, 110, 34}, "Delete")) {
        Delete(notice);
        return Answer::None;
    }
    opens |= Gui::Button({330, 408, 110, 34}, HasBoards() ? "Take" : "Open") || Gui::EnterPressed();
    return opens && marked >= 0 ? Answer::Taken : Answer::None;
}

void SavedTextDialog::DrawTabs(FormNotice& notice) {
    const SavedFolder shown = folder;
    const auto draw = [&](Rect place, const char* name, SavedFolder tab) {
        if (Gui::Tab(place, name, shown == tab) && shown != tab) Open(tab, notice);
    };
    draw({20, 54, 206, 34}, "Journey boards", SavedFolder::OtherBoards);
    draw({234, 54, 206, 34}, "Puzzle boards", SavedFolder::PuzzleBoards);
}

bool SavedTextDialog::DrawNames() {
    constexpr Color pale = {1, 1, 1, 0.6f};
    Gui::ScrollView view({20, 100, 420, 270});
    if (names.empty())
        Gui::Label(HasBoards() ? "None yet: make some in the board editor" : "None yet", {.color = pale});
    bool opens = false;
    for (int i = 0; i < names.Count(); ++i) {
        const Gui::RowClick click = Gui::ListRow(names[i], i == marked);
        if (click != Gui::RowClick::None) marked = i;
        opens |= click == Gui::RowClick::Opened;
    }
    return opens;
}

void SavedTextDialog::Delete(FormNotice& notice) {
    if (!notice.Insists("Press \"Delete\" once more, and \"" + names[marked] + "\" is gone")) return;
    notice.Clear();
    try {
        SavedTexts::Delete(folder, names[marked]);
        AudioKit::Play("erase");
    } catch (const Failure&) {
        notice.Say("It can't be deleted: its folder can't be changed");
    }
    Open(folder, notice);
}
