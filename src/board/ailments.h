// Poison and fire on the hero, and what heals him turn by turn.
#pragma once

#include "engine/ref.h"

class BoardController;
class GameObject;
class KitTextLabel;

class Ailments {
public:
    explicit Ailments(BoardController& board) : board(board) {}

    // Set by scenes.
    Ref<GameObject> burnStatusPanel, burnFightPanel;
    Ref<KitTextLabel> burnStatusLabel, burnFightLabel;

    Ref<GameObject> burnEffect;   // flames on the hero's figure
    bool firstHitPending = false; // he caught fire: the next reveal takes its first hit

    void Start(); // shows a fire that a resumed board brings along
    // Outside a fight the loss waits for the end of the move; in a fight it counts at once.
    void TickPoison(int steps);
    void TickBurn(int steps);
    void TickAtCell(int column, int row, int steps); // water there ends the fire
    void TickAlongPath(int count);                   // the first cells of the way
    int FirstHit() const;                            // of a fire that catches him
    void StartBurn();
    void QuenchBurn();
    void Regenerate();

private:
    void ShowFire(bool burns);
    void TakeHealth(int amount, int& pendingLoss);

    BoardController& board;
};
