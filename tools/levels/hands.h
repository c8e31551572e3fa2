// All actions of a player on a board, one at a time. Used for simulated boards and for the real one.
#pragma once

#include "data/state/game.h"
#include "rules/hero/growth.h"
#include "rules/hero/shop.h"

class Hands {
public:
    virtual ~Hands() = default;
    virtual void
    Act(GridPoint cell) = 0; // a neighbouring cell: takes a step, strikes, takes an item or breaks a wall
    virtual void Drink(Potion potion) = 0;
    virtual void Press(int skill) = 0;   // 0 break, 1 cure, 2 strike
    virtual void Choose(int option) = 0; // an offer of the person who talks
    virtual void Learn(int skill) = 0;   // in the school
    virtual void BuyCure() = 0;
    virtual void BuyPotion() = 0;
    virtual void BuyUpgrade(Upgrade) {} // on boards that sell upgrades
    virtual void LeavePanel() {}
    virtual bool IsWon() const = 0;

    // Boards with dice. Distant monsters are attacked from the first cell within reach.
    virtual void Grow(Growth) {}             // after a fight that gives a new level
    virtual void UseAction(int /*place*/) {} // a place in Actions
    virtual void Aim(GridPoint) {}           // chooses the target of an action
    virtual void UseThing(int /*place*/) {}  // a place in the bag: wears, drinks or reads the item
    virtual void SellThing(int /*place*/) {}
    virtual void BuyThing(int /*item*/) {} // at a stand
};
