// The boards or campaigns that the player has saved: he takes one, or deletes some.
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

    // The same in a window of its own.
    enum class Answer { None, Taken, Cancelled };
    Answer Draw(FormNotice& notice);
    SavedFolder LastBoards() const { return lastBoards; } // the folder of boards that he looked at last
    std::string ChosenText() const { return SavedTexts::Load(folder, Marked()); } // throws as that does

private:
    bool HasBoards() const { return folder != SavedFolder::Campaigns; }

    SavedFolder folder = SavedFolder::OtherBoards, lastBoards = folder;
    List<std::string> names;
    int marked = -1;
};
