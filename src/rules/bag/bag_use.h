// Takes items from the board, puts them on, frees them of curses and sells them.
#pragma once

#include "data/state/game.h"
#include "rules/bag/finds.h"
#include "rules/hero/purse.h"

HeldItem TakeThing(Game& game, GridPoint cell, const Thing& thing); // thing: what is on the cell

enum class Fit { Good, NotForHim, CursedThere };
Fit FitOf(const Game& game, const HeldItem& item);
void PutOn(Game& game, int place); // the item worn there so far goes into the bag

// Identifying an item costs coins, lifting a curse skill points. Both are cheaper in a bag opened over some
// shops.
struct BagPrices {
    int identify = 30, liftCurse = 80;
};
inline constexpr BagPrices PricesOverOffers = {.identify = 20}, PricesOverSkills = {.liftCurse = 50};

Sale PayToIdentify(Game& game, const HeldItem& item, const BagPrices& prices);  // NotToBeHad: it is known
Sale PayToLiftCurse(Game& game, const HeldItem& item, const BagPrices& prices); // NotToBeHad: it has none
void FreeOfCurse(Game& game, int place);

int PriceOf(const HeldItem& item); // what the hero gets for it
void SellThing(Game& game, int place);
