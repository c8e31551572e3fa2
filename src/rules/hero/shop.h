// Buys upgrades and potions at the stalls on the board, for coins.
#pragma once

#include "data/state/game.h"

#include "rules/hero/potions.h"
#include "rules/hero/purse.h"

// Each hero class can buy three: Attack, Defence and one of the last four.
enum class Upgrade { Attack, Defence, SecondDefence, MonsterMalus, VictoryHeal, Energy };

Sale BuyUpgrade(Game& game, Upgrade upgrade);
int PriceOf(Potion potion);
bool IsAvailable(Game& game, Potion potion); // true: the hero can carry one more
Sale Buy(Game& game, Potion potion);
