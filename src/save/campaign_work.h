// The campaign in the editor: it is there again when the editor opens, finished or not.
#pragma once

#include <string>

struct CampaignWork {
    std::string text; // a campaign, perhaps without boards
    int place = 0;    // where the player was in it

    static CampaignWork Load(); // without a text when there is none
    bool Save() const;
};
