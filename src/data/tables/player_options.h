// The options that the player can set. To add one, add a row in player_options.cpp and a member in
// PlayerSettings: menu, editor and boards then show it, and it is saved.
#pragma once

#include "data/state/player_settings.h"

#include <span>
#include <variant>

// A screen shows only the options for what it contains.
enum class OptionAbout { Screen, Hero, Dice };

struct PlayerOption {
    const char* name; // name of its switch or slider, and its key in save files: never change it
    const char* text;
    OptionAbout about;
    std::variant<bool PlayerSettings::*, float PlayerSettings::*, int PlayerSettings::*> value;

    // For options with several values: the value is the index of the choice.
    struct Choice {
        const char *text, *picture;
    };
    std::span<const Choice> choices = {};
};

std::span<const PlayerOption> PlayerOptions(); // in the order shown
