// Chooses the hero's means in a fight, and forecasts its end by playing it on copies of the game, several
// times if there are dice.
#pragma once

#include "engine/base/random.h"
#include "hands.h"

// The hero's means besides normal blows.
struct Means {
    bool strikes = false; // uses the energy that the hero has
    bool potions = false; // drinks potions when the next blow could kill the hero
    int opening = 0;      // place of a strike for the first throw, one of Actions
};
bool CanStrike(const Game& game); // true: the hero has enough energy
// `hands` must play the same `game`. Call GetReady() before the attack, and StrikeAgain() for each blow after
// the first.
void GetReady(const Game& game, Hands& hands, const Means& means);
void StrikeAgain(const Game& game, Hands& hands, const Means& means);

struct Forecast {
    float usualHealth = 0; // median of the health left at the end; 0: the hero dies
    float falls = 0;       // how often the hero dies, 0 to 1
    int soonest = 0;       // exchanges of blows until the earliest death
    float laterLoss = 0;   // what poison and fire can take after the fight
    int weakenings = 0;    // lasting weakenings
    bool levelUp = false;  // a new level heals the hero
};
// `way` leads from the cell where the hero attacks to the monster. Empty: the fight has begun.
Forecast Foresee(const Game& before, const List<GridPoint>& way, const Means& means, RandomSource& random);
