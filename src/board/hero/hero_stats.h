// Shows what changes the hero's strength and health.
#pragma once

class Board;

class HeroStats {
public:
    explicit HeroStats(Board& board) : board(board) {}

    // What ailments and blows took from him in this step or exchange; shown together.
    int pendingDamage = 0;
    void ShowPendingDamage(); // on the status panel; nothing is pending afterwards

    void ShowWeakened();
    void ShowCured();

private:
    Board& board;
};
