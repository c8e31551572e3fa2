// Lists the boards or campaigns that the player has saved. One can be taken, others deleted.
#pragma once

#include "engine/controls/gui.h"
#include "save/saved_texts.h"
#include "screens/lists/form_notice.h"

class SavedTextList {
public:
    void Open(SavedFolder in, FormNotice& notice);
    bool Has(const std::string& name) const { return names.Contains(name); }
    bool IsMarked() const { return marked >= 0; }
    const std::string& Marked() const { return names[marked]; }

    void DrawTabs(FormNotice& notice);
    Gui::RowClick DrawNames(Rect place, const char* whenNone);
    void Delete(FormNotice& notice);

    // The same list in its own window.
    enum class Answer { None, Taken, Cancelled };
    Answer Draw(FormNotice& notice);
    SavedFolder LastBoards() const { return lastBoards; } // the folder of boards shown last
    std::string ChosenText() const { return SavedTexts::Load(folder, Marked()); } // throws like Load

private:
    bool HasBoards() const { return folder != SavedFolder::Campaigns; }

    SavedFolder folder = SavedFolder::OtherBoards, lastBoards = folder;
    List<std::string> names;
    int marked = -1;
};
