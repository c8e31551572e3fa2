// How the campaign editor works, in a window of its own.
#pragma once

bool DrawCampaignHelp(); // false: the player has closed it
