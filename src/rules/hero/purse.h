// The hero's coins and skill points.
#pragma once

#include "data/state/game.h"
#include "data/tables/rule_set.h"

inline constexpr int PurseHolds = 999;

int& PurseOf(Game& game, Currency currency);
int Earn(Game& game, Currency currency, int amount); // returns what still went into the purse

enum class Sale { Done, TooDear, NotToBeHad };
Sale Pay(Game& game, Currency currency, int price, bool available = true);
