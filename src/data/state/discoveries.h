// What the player has found and reached in all his games. It decides what monsters leave, and what stands
// sell.
#pragma once

#include "engine/base/containers.h"

struct Discoveries {
    using Finds = List<List<bool>>; // of things to wear: [thing][world - 1]

    Finds foundNormal = Finds(52, List<bool>(4)); // in the normal course
    Finds foundHard = Finds(52, List<bool>(4));
    List<int> levelsReached = List<int>(5); // puzzle board; journey, hard; longest run of quest, hard
    int lastOpenCampaign = 0;               // of the game's own

    bool HasFound(bool hard, int thing, int world) const {
        const Finds& found = hard ? foundHard : foundNormal;
        return thing < found.Count() && found[thing][world - 1];
    }
};
