// What stands on the board sell for coins.
#pragma once

#include "rules/hero/potions.h"
#include "rules/hero/purse.h"

// Three things to wear; the last four are what the hero classes find as the third.
enum class Upgrade { Attack, Defence, SecondDefence, MonsterMalus, VictoryHeal, Energy };

Sale BuyUpgrade(const RuleSet& rules, Upgrade upgrade);
int PriceOf(Potion potion);
bool IsAvailable(Potion potion); // he can carry one more
Sale Buy(Potion potion);
