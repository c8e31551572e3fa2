// Calculates how long a text must stay in sight, so that a player who is looking at something else can notice
// and read it.
#pragma once

#include <string>

inline float SecondsToRead(const std::string& text) {
    constexpr float toNotice = 1.5f, perLetter = 0.05f;
    return toNotice + perLetter * static_cast<float>(text.size());
}
