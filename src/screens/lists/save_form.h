// A window in which the player saves a board or campaign under a name, with the list of those that are there.
#pragma once

#include "screens/lists/saved_text_list.h"

class SaveForm {
public:
    std::string name, note; // typed

    // `own`: the file that holds an older version. Replacing any other one needs a second press.
    void Open(SavedFolder in, const std::string& own);
    enum class Answer { None, Confirmed, Cancelled };
    Answer Draw(const std::string& title);
    void Refuse(const std::string& why) { notice.Say(why); }

private:
    bool IsMeant();

    SavedFolder folder = SavedFolder::OtherBoards;
    std::string ownFile;
    SavedTextList list;
    FormNotice notice;
};
