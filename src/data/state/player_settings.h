// The options as the player has set them.
#pragma once

// clang-format off
struct PlayerSettings {
    float musicVolume = 0.8f;
    float soundVolume = 1;
    bool throwsDice = true;                                  // dice are thrown, not only rolled
    bool waitsForTap = false;                                // after a fight, instead of going on after 2 seconds
    bool showsHints = true;                                  // when an ability or action is armed
    bool showsThrow = true;                                  // the two panels beside the dice
    bool viewFollowsHero = true;                             // else the view scrolls only at the edges
    bool shakes = true;                                      // things shake when they are hit
    int tileScheme = 1;                                      // 0 numbered tile sets, 1 tiles of the world
};
// clang-format on

extern PlayerSettings& Settings;
