// What blows take, in a fight with game.foe. Nobody gets off without a scratch: a blow takes at least a
// tenth of the attack of the one who is hit.
#pragma once

#include "data/state/game.h"

int BlowOnHero(Game& game);                     // the draining kind takes more, see HealthDrainedBy
int BlowOnMonster(Game& game, int damageTaken); // he may give some of it back
int StrikeDamage(const Game& game);             // of the strike skill, by itself
int StrikeOnMonster(const Game& game);          // and on one who may resist it

// What the monster's first blow brings besides: its bite, breath or curse.
struct BlowEffects {
    bool weakens = false, poisons = false, burns = false;
    bool warded = false; // he was ready for one of them
};
BlowEffects TakeFirstBlow(Game& game); // nothing after the first
