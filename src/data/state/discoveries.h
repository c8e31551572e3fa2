// The player's finds and records of all games. Decides which items monsters drop and market stalls
// sell.
#pragma once

#include "engine/base/containers.h"

struct Discoveries {
    using Finds = List<List<bool>>; // of wearable items: [item][world - 1]

    Finds foundNormal = Finds(52, List<bool>(4)); // in the normal course
    Finds foundHard = Finds(52, List<bool>(4));
    List<int> levelsReached = List<int>(5); // by course; of quests the longest run
    int lastOpenCampaign = 0;               // of the built-in campaigns

    bool HasFound(bool hard, int thing, int world) const {
        const Finds& found = hard ? foundHard : foundNormal;
        return thing < found.Count() && found[thing][world - 1];
    }
};
