// Computes a blow in a fight with dice, and keeps the parts of the sum, because the panels show them.
#pragma once

struct BlowFigures {
    int attack = 0;  // of the one who strikes
    int defence = 0; // of the one who is hit
    int bonus = 0;   // by the skill Revenge, against a kind of monster, or by draining
    int percent = 0; // change by all dice together
    int damage = 0;
    bool raised = false; // damage was raised to the minimum

    int BeforeDice() const { return attack - defence + bonus; }
};
BlowFigures FiguresOf(int attack, int defence, int bonus, int percent);
