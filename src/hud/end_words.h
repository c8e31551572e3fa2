// Words about how a run has ended: for the list of the best runs, the sheet of a run, and as advice.
#pragma once

#include <string>

struct Game;

struct EndWords {
    const char* words; // "Died of poison"; after a monster's blow, RunSheet names the monster
    const char* icon;  // of the collection "icons"
    // Against this cause; after a monster's blow, AdviceAfter finds it. # is the most health that a flask or
    // scroll takes.
    const char* advice;
};
const EndWords& WordsOfEnd(int cause); // one of EndCauses; for any other number, the hero went home

// The one thing that would have helped most. `before` is the hero's health before the last loss.
std::string AdviceAfter(const Game& game, float before);
