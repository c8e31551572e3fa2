// Computes the damage of blows in a fight with game.foe: plain blows on the puzzle board, dice blows on all
// others.
#pragma once

#include "data/state/game.h"

// A plain blow does at least a tenth of the attack of the one who is hit.
int PlainBlowOnHero(const Game& game); // without what draining monsters add, see HealthDrainedBy
int PlainBlowOnMonster(const Game& game, int damageTaken);

// A dice blow does at least a tenth of the attack of the one who strikes. The panels show the parts of the
// sum.
struct DiceBlow {
    int attack = 0;  // of the one who strikes
    int defence = 0; // of the one who is hit
    int bonus = 0;   // by the skill Revenge, against a kind of monster, or by draining
    int percent = 0; // change by all dice together
    int damage = 0;
    bool raised = false; // damage was raised to the minimum

    int BeforeDice() const { return attack - defence + bonus; }
};
DiceBlow DiceBlowOf(int attack, int defence, int bonus, int percent);
DiceBlow DiceBlowOnHero(const Game& game, int drained, int percent);
DiceBlow DiceBlowOnMonster(const Game& game, int damageTaken, int percent);

int StrikeDamage(const Game& game);           // of the strike skill, without resistance
int StrikeDamage(const Game& game, int kind); // the same, less what this kind of monster resists

// Ailments from the monster's first blow: its bite, breath or curse.
struct BlowEffects {
    bool weakens = false, poisons = false, burns = false;
    bool warded = false; // the hero warded off one of them
};
BlowEffects TakeFirstBlow(Game& game); // no effects after the first blow
