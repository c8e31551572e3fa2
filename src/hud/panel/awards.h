// What progress through a course wins: sets of dice, heroes and other boards.
#pragma once

class StatusPanel;

class Awards {
public:
    explicit Awards(StatusPanel& panel) : panel(panel) {}

    // All that this level of a course of GameState.LevelsReached brings. False: nothing, or all of it is
    // known.
    bool GrantFor(int counter, int level);
    bool Grant(int diceSet); // with its card; once

private:
    bool Unlock(int counter, int level);

    StatusPanel& panel;
};
