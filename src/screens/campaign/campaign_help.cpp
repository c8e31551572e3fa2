#include "screens/campaign/campaign_help.h"

#include "engine/controls/gui.h"

bool DrawCampaignHelp() {
    Gui::Window window({200, 110, 560, 390}, "How to make a campaign");
    Gui::Label(
        {24, 58, 512, 330},
        "A campaign is two to ten boards in a row, with stories before, between and after them.\n\n"
        "Make the boards in the board editor and save them there. Here you put them in order. Puzzle boards "
        "can be used: they are played with dice.\n\n"
        "One hero plays them all, and monsters grow as well: one of level 1 or 2 is as strong as the hero, "
        "and "
        "every two levels more add a step.\n\n"
        "The hero keeps swords and shields: one of each on a board is plenty. So is one boss: it is "
        "a level stronger. All monsters of the highest level are bosses.\n\n"
        "\"Try it from here\" begins with the chosen story, or with the one before the chosen board.",
        {.size = 18, .wrap = true});
    return !Gui::CloseButton() && !Gui::EscapePressed();
}
