// Whose board is in play, by ToOpen.origin. One that is neither belongs to the courses and runs of the game.
#pragma once

#include "data/state/board_to_open.h"

inline bool IsUnderTest() { // from one of the editors
    return ToOpen.origin == PlayModes::Editor || ToOpen.origin == PlayModes::CampaignEditor;
}
inline bool IsOfAnotherPlayer() { // Visiting says which one
    return ToOpen.origin == PlayModes::Opened || ToOpen.origin == PlayModes::SavedList;
}
