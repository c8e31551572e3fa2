// The window in which a player takes one of his saved boards or opens one of his campaigns, or deletes some.
#pragma once

#include "save/saved_texts.h"
#include "screens/campaign/form_notice.h"

class SavedTextDialog {
public:
    enum class Answer { None, Taken, Cancelled };

    void Open(SavedFolder in, FormNotice& notice);
    Answer Draw(FormNotice& notice);

    SavedFolder LastBoards() const { return lastBoards; } // the folder of boards that he looked at last
    std::string TakenText() const { return SavedTexts::Load(folder, names[marked]); } // throws as that does

private:
    void DrawTabs(FormNotice& notice);
    bool DrawNames(); // true if he opens one
    void Delete(FormNotice& notice);

    bool HasBoards() const { return folder != SavedFolder::Campaigns; }

    SavedFolder folder = SavedFolder::OtherBoards, lastBoards = folder;
    List<std::string> names;
    int marked = -1;
};
