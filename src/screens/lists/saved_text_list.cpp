#include "screens/lists/saved_text_list.h"

#include "audio/audio_kit.h"
#include "engine/base/failures.h"

void SavedTextList::Open(SavedFolder in, FormNotice& notice) {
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

SavedTextList::Answer SavedTextList::Draw(FormNotice& notice) {
    Gui::Window window({250, 90, 460, 460}, HasBoards() ? "Which board?" : "Open a campaign");
    if (HasBoards()) DrawTabs(notice);
    bool opens = DrawNames({20, 104, 420, 266}, HasBoards() ? "None yet: make some in the board editor"
                                                            : "None yet") == Gui::RowClick::Opened;
    notice.Draw({20, 376, 420, 24});
    if (Gui::CloseButton() || Gui::EscapePressed()) return Answer::Cancelled;

    Gui::Disabled unlessMarked(!IsMarked());
    if (Gui::Button({20, 402, 130, 42}, "Delete")) {
        Delete(notice);
        return Answer::None;
    }
    opens |= Gui::Button({310, 402, 130, 42}, HasBoards() ? "Take" : "Open") || Gui::EnterPressed();
    return opens && IsMarked() ? Answer::Taken : Answer::None;
}

void SavedTextList::DrawTabs(FormNotice& notice) {
    const SavedFolder shown = folder;
    const auto draw = [&](Rect place, const char* name, SavedFolder tab) {
        if (!Gui::Tab(place, name, shown == tab) || shown == tab) return;
        notice.Clear();
        Open(tab, notice);
    };
    draw({20, 56, 206, 40}, "Puzzle boards", SavedFolder::PuzzleBoards);
    draw({234, 56, 206, 40}, "Journey boards", SavedFolder::OtherBoards);
}

Gui::RowClick SavedTextList::DrawNames(Rect place, const char* whenNone) {
    constexpr Color pale = {1, 1, 1, 0.6f};
    Gui::ScrollView view(place);
    if (names.empty()) Gui::Label(whenNone, {.color = pale});
    Gui::RowClick click = Gui::RowClick::None;
    for (int i = 0; i < names.Count(); ++i) {
        const Gui::RowClick here = Gui::ListRow(names[i], i == marked);
        if (here == Gui::RowClick::None) continue;
        marked = i;
        click = here;
    }
    return click;
}

void SavedTextList::Delete(FormNotice& notice) {
    SavedTexts::Exists(folder, Marked()); // reads the text: deleting an unread one would leave a copy
    if (!notice.Insists("Press \"Delete\" again to delete \"" + Marked() + "\"")) return;
    notice.Clear();
    try {
        SavedTexts::Delete(folder, Marked());
        AudioKit::Play("erase");
    } catch (const Failure&) {
        notice.Say("It can't be deleted: its folder can't be changed");
    }
    Open(folder, notice);
}
