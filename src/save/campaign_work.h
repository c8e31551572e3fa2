// The campaign in the editor: it is there again when the editor opens, finished or not.
#pragma once

#include <string>

struct CampaignWork {
    std::string text;         // a campaign, perhaps without boards
    int place = 0;            // where the player was in it
    std::string savedAs = ""; // in the list of campaigns; nothing if it never was

    static CampaignWork Load(); // without a text when there is none; throws when it can't be read
    static void PutAside();     // it can't be used
    bool Save() const;          // false: it waits until there is room, and Load finds it all the same
};
