// The arithmetic of a blow in a fight with dice, with all that it was made of: the panels write it out.
#pragma once

struct BlowFigures {
    int attack = 0;  // of who strikes
    int defence = 0; // of who is hit
    int bonus = 0;   // for revenge, against a kind, or what a draining monster drinks
    int percent = 0; // by all dice together; it counts once
    int damage = 0;
    bool raised = false; // to the least that a blow does

    int BeforeDice() const { return attack - defence + bonus; }
};
BlowFigures FiguresOf(int attack, int defence, int bonus, int percent);
