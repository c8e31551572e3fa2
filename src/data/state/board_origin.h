// Tells whose board is in play, from ToOpen.origin. If it is neither under test nor of another player, it is
// one of the game's own.
#pragma once

#include "data/state/board_to_open.h"
#include "data/state/in_play.h"

inline bool IsUnderTest() { // from one of the editors
    return ToOpen.origin == PlayModes::Editor || ToOpen.origin == PlayModes::CampaignEditor;
}
inline bool IsOfAnotherPlayer() { // Visiting says which one
    return ToOpen.origin == PlayModes::Opened || ToOpen.origin == PlayModes::SavedList;
}

// False on boards that players have built: items found there are no discoveries.
inline bool FindsCount() {
    return InPlay.mode == Modes::Campaign ? InPlay.campaign.number != -1 : ToOpen.origin == PlayModes::Course;
}
