// A campaign as a run: the same hero on board after board, whose monsters grow with him.
#pragma once

#include "data/state/game.h"

namespace CampaignRun {

void Begin(Game& game);                                                // a hero who has done nothing yet
const std::string& NextBoard(Game& game, const OptionalTexts& levels); // its text
bool IsLast(const Game& game);
void GoOn(Game& game, bool onlyFirstWorld = false);          // after a board was won: worlds follow the hero
void OpenNextCampaign(const Game& game, Discoveries& known); // after the last one
// The monsters of a fresh board: drawn as weak or strong, they stand above the hero by that much.
void RaiseMonsters(Game& game);

} // namespace CampaignRun
