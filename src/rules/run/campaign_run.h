// A campaign as a run: the same hero on board after board, whose monsters grow with him.
#pragma once

namespace CampaignRun {

void Begin();     // a hero who has done nothing yet
void NextBoard(); // its text into ToOpen.levelText
bool IsLast();
void GoOn();             // after a board was won: worlds follow the hero
void OpenNextCampaign(); // after the last one
// The monsters of a fresh board: drawn as weak or strong, they stand above the hero by that much.
void RaiseMonsters();

} // namespace CampaignRun
