// What a player can do on a board, one thing at a time. A board on paper has hands, and so has the real one.
#pragma once

#include "data/state/game.h"
#include "rules/hero/growth.h"
#include "rules/hero/shop.h"

class Hands {
public:
    virtual ~Hands() = default;
    virtual void Act(GridPoint cell) = 0; // beside him: a step, a blow, a thing taken, a wall broken
    virtual void Drink(Potion potion) = 0;
    virtual void Press(int skill) = 0;   // 0 break, 1 cure, 2 strike
    virtual void Choose(int option) = 0; // of the figure that is talking
    virtual void Learn(int skill) = 0;   // in the school
    virtual void BuyCure() = 0;
    virtual void BuyPotion() = 0;
    virtual void BuyUpgrade(Upgrade) {} // where the board sells them
    virtual void LeavePanel() {}
    virtual bool IsWon() const = 0;

    // Boards with dice. Monsters that are farther away are attacked from where he reaches them.
    virtual void Grow(Growth) {}             // after a fight, when he has gathered enough
    virtual void UseAction(int /*place*/) {} // of Actions
    virtual void Aim(GridPoint) {}           // the action that waits for a target
    virtual void UseThing(int /*place*/) {}  // in his bag: puts it on, drinks or reads it
    virtual void SellThing(int /*place*/) {}
    virtual void BuyThing(int /*item*/) {} // at a stand
};
