// The player who is signed in: name and account. The account never changes, so his files are named after it.
#pragma once

#include "data/state/fixed_texts.h"

#include <string>

std::string OwnNetworkAddress(); // as text, looked up once; "0.0.0.0" without a network

// clang-format off
struct AccountState {
    std::string name = DefaultFileText;                      // shown; the player can change it
    std::string account = DefaultFileText;                   // small letters, digits, "-" and "_"
    std::string password = DefaultFileText;                  // never saved in clear text, never logged
    bool restricted = false;                                 // may play only the first levels, and none of the hard course
    std::string address = OwnNetworkAddress();               // shown by the main menu's mode panel
    bool changed = false;                                    // the menu must show the new values
};
// clang-format on

extern AccountState& Player;
