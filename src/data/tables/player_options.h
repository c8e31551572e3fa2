// What the player can choose in the options. A row here is all there is to an option but its value, which has
// its place in PlayerSettings: the menu, the editor and the boards show it, and it is saved.
#pragma once

#include "data/state/player_settings.h"

#include <span>
#include <variant>

// What an option is about. A screen shows those that are about what it has.
enum class OptionAbout { Screen, Hero, Dice };

struct PlayerOption {
    const char* name; // of its switch or slider, and in the files of players: it never changes
    const char* text;
    OptionAbout about;
    std::variant<bool PlayerSettings::*, float PlayerSettings::*, int PlayerSettings::*> value;

    // One of several, by its number.
    struct Choice {
        const char *text, *picture;
    };
    std::span<const Choice> choices = {};
};

std::span<const PlayerOption> PlayerOptions(); // in the order in which they are shown
