// Decides what the player unlocks by winning levels: heroes, kinds of boards and the hard course.
#pragma once

#include "data/state/player_progress.h"

struct UnlockRule {
    int course, level;           // unlocked by winning this level; one of Courses
    int hero;                    // the class that is unlocked, or -1
    bool PlayerProgress::*board; // the kind of board or hard course that is unlocked, or null
    const char* notice;          // the panel that announces it; null: none

    bool IsReached() const { return Progress.levelsReached[course] > level; }
    bool Comes() const; // false: the account in use may not have it
    bool IsOpen() const { return hero != -1 ? Progress.heroesUnlocked[hero] : Progress.*board; }
    void Open() const;
};

extern const Array<UnlockRule, 7> UnlockRules;

void OpenWhatIsReached(); // also gives dice; never locks anything

// Those that the account in use may have. The first hero and the first dice belong to everybody.
bool IsHeroOpen(int heroClass);
bool IsHardCourseOpen();
bool OwnsDice(int diceSet);

// True: winning this level unlocks something or gives dice.
bool HasReward(int course, int level);
const UnlockRule* UnlockRuleAt(int course, int level); // null: nothing for the account in use
