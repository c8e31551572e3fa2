#include "screens/lists/save_form.h"

#include "data/levels/story_text.h"
#include "data/levels/text_rules.h"

void SaveForm::Open(SavedFolder in, const std::string& own) {
    folder = in;
    ownFile = own;
    notice.Clear();
    list.Open(folder, notice);
    Gui::FocusNext();
}

SaveForm::Answer SaveForm::Draw(const std::string& title) {
    constexpr int longestNote = 99;
    const int longestName = folder == SavedFolder::Campaigns ? 24 : 20;
    Gui::Window window({250, 80, 460, 480}, title);
    const Gui::RowClick click = list.DrawNames({20, 56, 420, 150}, "None yet");
    if (click != Gui::RowClick::None) name = list.Marked();
    Gui::Label({20, 214, 200, 24}, "Name");
    Gui::TextField({20, 240, 420, 32}, name, TextRules::RoomFor(name, longestName));
    Gui::Label({20, 280, 200, 24}, "What is it about?");
    Gui::TextArea({20, 306, 420, 80}, note, TextRules::RoomFor(note, longestNote));
    notice.Draw({20, 394, 420, 24});
    {
        Gui::Disabled unlessMarked(!list.IsMarked());
        if (Gui::Button({20, 422, 130, 42}, "Delete")) list.Delete(notice);
    }
    if (Gui::CloseButton()) return Answer::Cancelled;
    const bool confirmed = Gui::Button({310, 422, 130, 42}, list.Has(name) ? "Replace" : "Save") ||
                           click == Gui::RowClick::Opened || Gui::EnterPressed();
    return confirmed && IsMeant() ? Answer::Confirmed : Answer::None;
}

bool SaveForm::IsMeant() {
    // The name of a board becomes a part of its text.
    const std::string_view refused =
        folder == SavedFolder::Campaigns ? NotInStories : Separators::OfRecordFields;
    const auto fails = [&](const std::string& text) {
        return text.find_first_of(refused) != std::string::npos;
    };
    std::string letters;
    for (const char letter : refused) letters += std::string(" ") + letter;
    const auto replacesOther = [this] {
        return SavedTexts::Exists(folder, name) && SavedTexts::FileOf(folder, name) != ownFile;
    };
    if (fails(name))
        notice.Say("A name can't contain" + letters);
    else if (TextRules::IsBlank(name))
        notice.Say("Give it a name");
    else if (fails(note))
        notice.Say("The text can't contain" + letters);
    else
        return !replacesOther() || notice.Insists("Press again to replace \"" + name + "\"");
    return false;
}
