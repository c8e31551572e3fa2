// What each kind of board keeps of its own.
#pragma once

#include "engine/base/containers.h"

#include <string>

struct BoardRecord {
    int courseLevelCount = 0;                // levels of its course
    bool saveExists = false;                 // there is a board to go on with
    List<std::string> visitedCells = {};     // column, separator, row
    List<bool> knownFlasks = List<bool>(12); // flask n in element n - 1
    List<bool> knownScrolls = List<bool>(30);
};
