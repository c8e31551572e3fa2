// What the hero owns to pay with.
#pragma once

#include "data/tables/rule_set.h"

int& PurseOf(Currency currency);
void Earn(Currency currency, int amount); // a purse holds 999

enum class Sale { Done, TooDear, NotToBeHad };
Sale Pay(Currency currency, int price, bool available = true);
