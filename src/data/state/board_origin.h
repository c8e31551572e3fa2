// Tells whose board is in play, from ToOpen.origin. If both functions return false, the board is one of the
// game's own.
#pragma once

#include "data/state/board_to_open.h"

inline bool IsUnderTest() { // from one of the editors
    return ToOpen.origin == PlayModes::Editor || ToOpen.origin == PlayModes::CampaignEditor;
}
inline bool IsOfAnotherPlayer() { // Visiting says which one
    return ToOpen.origin == PlayModes::Opened || ToOpen.origin == PlayModes::SavedList;
}
