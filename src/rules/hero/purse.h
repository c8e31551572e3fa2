// What the hero owns to pay with.
#pragma once

#include "data/tables/rule_set.h"

int& PurseOf(Currency currency);          // coins or skill points
void Earn(Currency currency, int amount); // a purse holds 999
