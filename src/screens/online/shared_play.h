// Begins boards that other players made.
#pragma once

#include "data/state/game.h"

#include <string>

struct SharedBoard;

namespace SharedPlay {

// Kinds as in shared_board.h.
bool CanPlay(int kind); // the game has its scene

// Each says false when it can't: it is no sound board, or there is no room to save it. Then nothing has
// changed.
bool Open(const SharedBoard& board);
bool OpenKept(int kind, int place); // of the list that the player keeps of this kind
bool OpenInEditor(const std::string& levelText);

// Campaigns of other players that the player is in the middle of.
struct CampaignLeft {
    std::string id, savedName;
    Game game;
};
List<CampaignLeft> CampaignsLeft();
bool GoOnWith(const std::string& id);

} // namespace SharedPlay
