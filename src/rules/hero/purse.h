// The hero's coins and skill points.
#pragma once

#include "data/state/game.h"
#include "data/tables/rule_set.h"

inline constexpr int PurseHolds = 999;

int& PurseOf(Game& game, Currency currency);
void Earn(Game& game, Currency currency, int amount);

enum class Sale { Done, TooDear, NotToBeHad };
Sale Pay(Game& game, Currency currency, int price, bool available = true);
