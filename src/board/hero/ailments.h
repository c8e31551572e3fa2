// Shows poison, fire and weakening on the hero, and what heals him turn by turn.
#pragma once

#include "data/state/grid_point.h"
#include "engine/objects/ref.h"

class Board;
class GameObject;
class KitTextLabel;
struct AilmentTurn;

class Ailments {
public:
    explicit Ailments(Board& board) : board(board) {}

    // Set by scenes.
    Ref<GameObject> burnStatusPanel, burnFightPanel; // the latter for a fight
    Ref<KitTextLabel> burnStatusLabel, burnFightLabel;

    Array<Ref<GameObject>, 4> lastingIcons; // halved: attack, defence, health, energy

    Ref<GameObject> burnEffect; // flames on the hero's figure

    // Each runs the rule of this name and shows what it did; the loss waits for HeroStats::ShowPendingDamage.
    void Add(const AilmentTurn& turn);
    void TickPoison(int steps);
    void TickAtCell(GridPoint cell, int steps);
    void CatchFire();

    void Show(const AilmentTurn& turn); // but for its loss
    void ShowPoisoned();
    void ShowCaughtFire();
    void ShowFirstHit(int loss);
    void ShowFire(); // whether he burns
    void ShowLasting();
    void ShowRegained(int health);

private:
    Board& board;
};
