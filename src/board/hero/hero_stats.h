// Attack, defence, health and energy of the hero: every change goes through here.
#pragma once

#include "hud/board_hooks.h"

class Board;

// A base value with its bonus steps of 10 percent each.
float WithBonus(float base, int steps, bool wholeBonus);

class HeroStats {
public:
    explicit HeroStats(Board& board) : board(board) {}

    // What ailments and blows take from him in this step or exchange; shown together.
    int pendingDamage = 0;
    void ShowPendingDamage(); // on the status panel; nothing is pending afterwards

    // Attack and defence from their base, gear and bonus steps; the panel asks for it before it draws them.
    HeroStrength Recompute();
    void ChangeAttack(int steps);
    void ChangeDefence(int steps);

    void Heal(float amount); // at most to the maximum
    void GainEnergy(int amount);
    bool SpendEnergy(int amount); // false: he lacks it

    void Weaken();
    void LiftWeakening();
    void LiftAilments(); // weakening and poison

private:
    Board& board;
};
