// What each kind of board keeps of its own.
#pragma once

#include "engine/base/containers.h"

#include <string>

struct BoardRecord {
    int CourseLevelCount = 0;                // levels of its course
    bool SaveExists = false;                 // there is a board to go on with
    List<std::string> VisitedCells = {};     // column, separator, row
    List<bool> KnownFlasks = List<bool>(12); // flask n in element n - 1
    List<bool> KnownScrolls = List<bool>(30);
};
