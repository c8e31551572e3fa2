// The hero, figure and course that the player chose in the main menu. A new game copies them
// (PlayAsChosen); a saved game keeps its own.
#pragma once

#include "data/state/fixed_texts.h"
#include "engine/base/containers.h"

struct MenuChoice {
    int heroClass = 0;
    Array<bool, 5> firstLooks = {true, true, true, true, true}; // by class; false: the second figure
    bool hard = false;                                          // the hard course

    const char* FigureOf(int hero) const { return firstLooks[hero] ? FigureSuffixA : FigureSuffixB; }
};
