// What progress through the courses opens: heroes, and the other boards.
#pragma once

#include "data/state/player_progress.h"

struct Opening {
    int course, level;           // opens once this level of a course of Progress.levelsReached is won
    int hero;                    // a class, or -1
    bool PlayerProgress::*board; // or another kind of board, or the hard course
    const char* notice;          // a panel that tells of it; null: none

    bool IsReached() const { return Progress.levelsReached[course] > level; }
    bool IsOpen() const { return hero != -1 ? Progress.heroesUnlocked[hero] : Progress.*board; }
    void Open() const;
};

extern const Array<Opening, 7> Openings;

void OpenWhatIsReached(); // dice, too; closes nothing

bool OwnsDice(int diceSet); // the first set is everybody's

// Does winning this level bring anything: an opening or dice?
bool HasReward(int course, int level);
const Opening* OpeningAt(int course, int level); // null: none
