// What progress through a course wins: sets of dice, heroes and other boards.
#pragma once

#include "engine/base/containers.h"

class StatusPanel;

class Awards {
public:
    explicit Awards(StatusPanel& panel) : panel(panel) {}

    // All that this level of a course of Progress.levelsReached brings, or the level of the hero in a run.
    // Each thing is won once.
    void GrantFor(int counter, int level);
    void Grant(int diceSet);
    bool HasNews() const { return !notices.empty() || !dice.empty(); } // won, but not shown yet
    bool Show();                                                       // false: there are none

private:
    void Unlock(int counter, int level);

    // Not shown yet.
    List<const char*> notices;
    List<int> dice;
    StatusPanel& panel;
};
