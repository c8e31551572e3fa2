// The options that the player has set.
#pragma once

// clang-format off
struct PlayerSettings {
    float musicVolume = 0.8f;
    float soundVolume = 1;
    bool throwsDice = true;                                  // dice fly across the screen; false: they only show the result
    bool waitsForTap = false;                                // waits for a tap after a fight; false: continues after 2 seconds
    bool showsHints = true;                                  // hints when an ability or action is armed
    bool showsThrow = true;                                  // the two panels beside the dice
    bool viewFollowsHero = true;                             // false: the view scrolls only at the edges
    int tileScheme = 1;                                      // 0 numbered tile sets, 1 tiles of the world
};
// clang-format on

extern PlayerSettings& Settings;
