// Unlocks what progress through a course wins, and shows it: sets of dice, heroes and other boards.
#pragma once

#include "engine/base/containers.h"

class StatusPanel;

class Awards {
public:
    explicit Awards(StatusPanel& panel) : panel(panel) {}

    // Grants everything that this level of the course unlocks, but nothing twice. In a quest, `level` is that
    // of the hero.
    void GrantFor(int course, int level);
    void Grant(int diceSet);
    bool HasNews() const { return !notices.empty() || !dice.empty(); } // won, but not shown yet
    bool Show();                                                       // false: there is nothing to show

private:
    void Unlock(int course, int level);

    // Awards that were not shown yet.
    List<const char*> notices;
    List<int> dice;
    StatusPanel& panel;
};
