// Attack, defence, health and energy of the hero: every change goes through here.
#pragma once

#include "data/tables/rule_set.h"

// A base value with its bonus steps of 10 percent each.
float WithBonus(float base, int steps, bool wholeBonus);

// What makes up attack and defence: what he has of himself and by what he wears, and bonus steps.
struct HeroStrength {
    float attack = 0, defence = 0;
    int attackSteps = 0, defenceSteps = 0;
};
// Works out InPlay.hero.attack and Defence, with the dice and the monster of the fight.
HeroStrength RecomputeHero(const RuleSet& rules);

void ChangeAttack(const RuleSet& rules, int steps);
void ChangeDefence(const RuleSet& rules, int steps);

int HealHero(float amount); // at most to the maximum: what he got
void LoseHealth(const RuleSet& rules, int amount, int endCause);
void GainEnergy(int amount);
bool SpendEnergy(int amount); // false: he lacks it
