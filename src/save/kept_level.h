// Which level of a course a board that waits belongs to. Nothing of it is taken over.
#pragma once

#include <optional>

struct KeptLevel {
    int level;
    bool hard;
};
std::optional<KeptLevel> LevelOfKeptBoard(int kind); // of Modes
