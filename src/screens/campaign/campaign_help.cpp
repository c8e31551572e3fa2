#include "screens/campaign/campaign_help.h"

#include "engine/controls/gui.h"

bool DrawCampaignHelp() {
    Gui::Window window({200, 110, 560, 410}, "How to make a campaign");
    Gui::Label(
        {24, 58, 512, 330},
        "A campaign is a row of boards, two to ten, and what is told before, between and after them.\n\n"
        "Make the boards in the board editor and save them there. Here you put them in order. Puzzle boards "
        "may come along: they are played with dice, too.\n\n"
        "One hero plays them all, and monsters grow as well: one of level 1 or 2 is as strong as the hero, "
        "and "
        "each two levels more are a step.\n\n"
        "Swords and shields come along. One of each on a board is plenty.\n\n"
        "\"Try it from here\" shows the chosen story as it will look, and goes on with the board behind it.",
        {.size = 18, .wrap = true});
    return !Gui::Button({426, 360, 110, 34}, "Close") && !Gui::EscapePressed();
}
