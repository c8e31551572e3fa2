// The campaign that the player is making. It is saved automatically, finished or not, so that the editor
// can open it again.
#pragma once

#include <string>

struct CampaignWork {
    static constexpr const char* File = "work.campaign";

    std::string text;         // a campaign text, perhaps without boards
    int place = 0;            // the place that the player was editing
    std::string savedAs = ""; // its name in the list of campaigns; empty if it isn't there

    static CampaignWork Load(); // empty text: there is none; throws if the file can't be read
    static void PutAside();     // moves a damaged file out of the way
    bool Save() const;          // false: the disk is full; it is written later, and Load finds it until then
};
