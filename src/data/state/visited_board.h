// The board of another player that is played or rated.
#pragma once

#include <string>

// clang-format off
struct VisitedBoard {
    std::string id;                                          // shared level being played or rated
    int rating = 0;                                          // 0 to 5
    int tagA = 0;                                            // tags that players gave most, 1 to 9
    int tagB = 0;
    std::string nextAddress;                                 // where the next level is asked for
    int placeInList = 0;                                     // place in the list being played
};
// clang-format on

extern VisitedBoard& Visiting;
