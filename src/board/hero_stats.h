// Attack, defence, health and energy of the hero: every change goes through here.
#pragma once

class BoardController;

class HeroStats {
public:
    explicit HeroStats(BoardController& board) : board(board) {}

    // What ailments and blows take from him in this step or exchange; shown together.
    int pendingDamage = 0;
    void ShowPendingDamage(); // on the status panel; nothing is pending afterwards

    void Recompute(); // attack and defence from their base, gear and bonus steps
    void Heal(int amount);
    void Hurt(int amount);
    void Weaken(); // one step of weakening
    void LiftAilments();

private:
    BoardController& board;
};
