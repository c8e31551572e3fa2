// Attack, defence, health and energy of the hero: every change goes through here.
#pragma once

#include "data/state/game.h"

// Adds bonus steps of 10 percent each. wholeBonus: the bonus is rounded away from zero.
float WithBonus(float base, int steps, bool wholeBonus);

// The parts of attack and defence: the hero's own value with gear, and the bonus steps.
struct HeroStrength {
    float attack = 0, defence = 0;
    int attackSteps = 0, defenceSteps = 0;
};
// Recomputes attack, defence, both maxima and hero.bonuses. Call it after any change to what they depend on:
// the hero's own values, gear, ailments, dice, or the monster in the fight.
HeroStrength RecomputeHero(Game& game);
// Saves hold only the results. Works back from them to the hero's own values.
void RecoverOwnValues(Game& game);

void ChangeAttack(Game& game, int steps); // permanently
void ChangeDefence(Game& game, int steps);

int HealHero(Game& game, float amount); // up to the maximum; returns the health gained
// All health is lost here. The first loss that leaves the hero none is the one that killed him: later ones,
// such as the poison in his blood, don't change the cause.
void LoseHealth(Game& game, int amount, int endCause);
void TakeHealth(Game& game, int amount, int endCause); // the same without counting it as damage of the run
int CauseOfEnd(const Game& game);                      // one of EndCauses; None: the hero is alive
void GainEnergy(Game& game, int amount);
bool SpendEnergy(Game& game, int amount); // false: the hero has less
