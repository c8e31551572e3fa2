// The fight without dice: one exchange of blows a turn.
#pragma once

#include "data/state/grid_point.h"

class Board;

class PlainFight {
public:
    explicit PlainFight(Board& board) : board(board) {}

    // Walks to the monster first when it is out of reach.
    void ResolveFight(GridPoint cell);

    // What a blow takes from the other side. Nobody gets off without a scratch: it is at least a tenth of the
    // attack of the one who is hit.
    static int BlowOnHero();                   // kind 2 drains more, see PlainFight::TakeBlow
    static int BlowOnMonster(int damageTaken); // by the hero in this exchange

private:
    void WalkTo(GridPoint cell);
    void SufferAilments();
    void TakeBlow(bool drains);
    void TakeOpeningEffects();
    void Strike(bool drains);

    Board& board;
};
