// The board of another player that is being played or rated.
#pragma once

#include <string>

// clang-format off
struct VisitedBoard {
    std::string id;
    int rating = 0;                                          // 0 to 5
    int tagA = 0;                                            // tags that players gave most, 1 to 9
    int tagB = 0;
    std::string nextAddress;                                 // web address for the next level
    int placeInList = 0;                                     // index in the list that is being played
};
// clang-format on

extern VisitedBoard& Visiting;
