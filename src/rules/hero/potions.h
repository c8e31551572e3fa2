// The potions that the hero carries, and the big heal.
#pragma once

#include "data/state/game.h"

enum class Potion { Health, Energy, BigHeal };

inline constexpr int MostPotions = 20; // of a kind

int& CountOf(Game& game, Potion potion); // not for BigHeal
bool Has(const Game& game, Potion potion);
// Returns the health or energy that the potion gives; 0: the hero has none. He also drinks when he needs
// nothing, and the potion is gone. In a fight a potion gives only a fifth, but the big heal gives all.
// fightIsOpen: the fight is over, but its view is still open.
int Drink(Game& game, Potion potion, bool fightIsOpen = false);
// Adds a potion that the hero found. Returns what he drank of it at once because he can carry no more, or 0.
int TakePotion(Game& game, Potion potion);
