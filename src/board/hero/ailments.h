// Shows poison, fire and weakening on the hero, and what heals him turn by turn.
#pragma once

#include "engine/base/containers.h"
#include "engine/objects/ref.h"

class Board;
class GameObject;
class KitTextLabel;
struct AilmentTurn;
struct Arrived;

class Ailments {
public:
    explicit Ailments(Board& board) : board(board) {}

    // Set by scenes.
    Ref<GameObject> burnStatusPanel, burnFightPanel; // burnFightPanel: only in a fight
    Ref<KitTextLabel> burnStatusLabel, burnFightLabel;

    Array<Ref<GameObject>, 4> lastingIcons; // halved: attack, defence, health, energy

    Ref<GameObject> burnEffect; // flames on the hero's figure

    void Show(const AilmentTurn& turn); // except the health that the hero lost
    void ShowInFight(const AilmentTurn& turn);
    void Show(const Arrived& arrived); // health lost and regained on the way
    void ShowCaughtFire();
    void ShowFirstHit(int loss);
    void ShowFire(); // flames and panels while the hero burns
    void ShowLasting();

private:
    void ShowLoss(int loss, const char* icon);

    Board& board;
};
