// Plays a campaign as a run: one hero goes from board to board, and the monsters grow with him.
#pragma once

#include "data/state/game.h"

namespace CampaignRun {

// Starts in the first world, with an empty record.
void Begin(Game& game);
const std::string& NextBoard(Game& game, const OptionalTexts& levels); // returns its text and moves on by one
bool IsLast(const Game& game);
// After a won board: raises the world if the hero is strong enough.
void GoOn(Game& game, bool onlyFirstWorld = false);
void OpenNextCampaign(const Game& game, Discoveries& known); // after the last board was won
// Raises the monsters of a new board above the hero's level: the higher their drawn level, the more.
void RaiseMonsters(Game& game);

} // namespace CampaignRun
