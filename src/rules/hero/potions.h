// The potions that the hero carries, and the big heal.
#pragma once

#include "data/state/game.h"

enum class Potion { Health, Energy, BigHeal };

inline constexpr int MostPotions = 20; // of a kind

int& CountOf(Game& game, Potion potion); // of health or energy
bool Has(const Game& game, Potion potion);
bool LacksNothing(const Game& game, Potion potion); // that it would give
// What it gave; 0: he has none. In the heat of a fight most of a potion is spilt.
int Drink(Game& game, Potion potion);
// He finds one. What he drank at once because he can carry no more, or 0.
int TakePotion(Game& game, Potion potion);
