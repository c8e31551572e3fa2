// Poison and fire on the hero, and what heals him turn by turn.
#pragma once

#include "data/state/grid_point.h"
#include "engine/objects/ref.h"

class Board;
class GameObject;
class KitTextLabel;

class Ailments {
public:
    explicit Ailments(Board& board) : board(board) {}

    // Set by scenes.
    Ref<GameObject> burnStatusPanel, burnFightPanel; // the latter for a fight
    Ref<KitTextLabel> burnStatusLabel, burnFightLabel;

    Ref<GameObject> burnEffect;   // flames on the hero's figure
    bool firstHitPending = false; // he caught fire, and feels it when he next arrives on a cell

    // Outside a fight the loss waits for the end of the move; in a fight it counts at once.
    void TickPoison(int steps);
    void TickBurn(int steps);
    void TickAtCell(GridPoint cell, int steps); // water there ends the fire
    void TickAlongPath(int count);              // the first cells of the way
    void Regenerate();

    void Poison(int strength); // one dose more; the strongest so far decides how each of them works
    void CurePoison();

    void CatchFire();
    void TakeFirstHit(); // unless the fire went out before
    void QuenchBurn();
    void ShowFire(); // whether he burns

private:
    void TakeHealth(int amount, int& pendingLoss);

    Board& board;
};
