// Draws the window that explains the campaign editor.
#pragma once

bool DrawCampaignHelp(); // false: the player has closed it
