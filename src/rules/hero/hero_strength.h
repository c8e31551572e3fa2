// Attack, defence, health and energy of the hero: every change goes through here.
#pragma once

#include "data/state/game.h"

// A base value with its bonus steps of 10 percent each.
float WithBonus(float base, int steps, bool wholeBonus);

// What makes up attack and defence: what he has of himself and by what he wears, and bonus steps.
struct HeroStrength {
    float attack = 0, defence = 0;
    int attackSteps = 0, defenceSteps = 0;
};
// All that follows from what he is, wears and suffers, and from the dice and the monster of the fight.
// Whoever changes one of these calls it.
HeroStrength RecomputeHero(Game& game);
// A saved hero has only what follows: what he is of himself is found by it.
void FindOwnStrength(Game& game);

void ChangeAttack(Game& game, int steps); // for good
void ChangeDefence(Game& game, int steps);

int HealHero(Game& game, float amount); // at most to the maximum: what he got
void LoseHealth(Game& game, int amount, int endCause);
// By what he could not know beforehand: it is never his end, and no run is judged by it. What he lost.
int LoseHealthNonLethal(Game& game, int amount);
void GainEnergy(Game& game, int amount);
bool SpendEnergy(Game& game, int amount); // false: he lacks it
