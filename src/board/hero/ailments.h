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
    Ref<GameObject> burnStatusPanel, burnFightPanel; // the latter for a fight
    Ref<KitTextLabel> burnStatusLabel, burnFightLabel;

    Array<Ref<GameObject>, 4> lastingIcons; // halved: attack, defence, health, energy

    Ref<GameObject> burnEffect; // flames on the hero's figure

    void Show(const AilmentTurn& turn); // but for its loss
    void ShowInFight(const AilmentTurn& turn);
    void Show(const Arrived& arrived); // what they took on the way, and what he regained
    void ShowCaughtFire();
    void ShowFirstHit(int loss);
    void ShowFire(); // whether he burns
    void ShowLasting();

private:
    void ShowLoss(int loss, const char* icon);

    Board& board;
};
