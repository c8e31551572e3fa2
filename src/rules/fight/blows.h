// Damage of blows in a fight with game.foe. A blow does at least a tenth of the attack of the one who is hit.
#pragma once

#include "data/state/game.h"

int BlowOnHero(Game& game);                     // without what draining monsters add, see HealthDrainedBy
int BlowOnMonster(Game& game, int damageTaken); // damageTaken: the skill Revenge returns a part of it
int StrikeDamage(const Game& game);             // of the strike skill, without resistance
int StrikeOnMonster(const Game& game);          // the same, less what game.foe resists

// Ailments from the monster's first blow: its bite, breath or curse.
struct BlowEffects {
    bool weakens = false, poisons = false, burns = false;
    bool warded = false; // the hero warded off one of them
};
BlowEffects TakeFirstBlow(Game& game); // no effects after the first blow
