// What stands on the board sell for coins.
#pragma once

#include "data/state/game.h"

#include "rules/hero/potions.h"
#include "rules/hero/purse.h"

// Three things to wear; the last four are what the hero classes find as the third.
enum class Upgrade { Attack, Defence, SecondDefence, MonsterMalus, VictoryHeal, Energy };

Sale BuyUpgrade(Game& game, Upgrade upgrade);
int PriceOf(Potion potion);
bool IsAvailable(Game& game, Potion potion); // he can carry one more
Sale Buy(Game& game, Potion potion);
