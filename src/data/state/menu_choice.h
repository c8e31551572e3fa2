// What the player chose in the main menu: his hero, each hero in one of two figures, and the course. A game
// that begins there takes it over (PlayAsChosen) and has it for itself; one that was kept brings its own.
#pragma once

#include "data/state/fixed_texts.h"
#include "engine/base/containers.h"

struct MenuChoice {
    int heroClass = 0;
    Array<bool, 5> firstLooks = {true, true, true, true, true}; // else the second figure, by class
    bool hard = false;                                          // the second course

    const char* FigureOf(int hero) const { return firstLooks[hero] ? FigureSuffixA : FigureSuffixB; }
};
