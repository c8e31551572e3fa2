// Begins boards that other players made.
#pragma once

#include "data/state/game.h"

#include <string>

struct SharedBoard;

namespace SharedPlay {

// Kinds as in shared_board.h.
bool CanPlay(int kind); // false: the account may not play this kind, or there is no scene for it

// These return false and change nothing if the board is invalid or can't be saved.
inline constexpr const char* noRoom = "The disk is too full to open it.";
bool Open(const SharedBoard& board);
bool OpenInEditor(const std::string& levelText);

// From the player's own list of this kind: the first sound board, beginning with this place. Returns an error
// for the player; empty: the board opens.
std::string OpenKept(int kind, int from);

// Campaigns that were opened once are saved under their names. This continues one, or begins it.
bool OpenSaved(const std::string& name);
struct CampaignLeft {
    std::string id, savedName;
    Game game;
};
List<CampaignLeft> CampaignsLeft(); // that can be continued

} // namespace SharedPlay
