// How he fights, and how a fight would end: it is fought on a copy of the game, with dice several times.
#pragma once

#include "engine/base/random.h"
#include "hands.h"

// What he uses besides plain blows.
struct Means {
    bool strikes = false; // with the energy that he has
    bool potions = false; // when the next blow may be the last
    int opening = 0;      // of Actions, the place of a strike for the first throw
};
bool CanStrike(const Game& game); // with that energy
// With hands that hold this game: before he attacks, and each blow after the first.
void GetReady(const Game& game, Hands& hands, const Means& means);
void StrikeAgain(const Game& game, Hands& hands, const Means& means);

struct Forecast {
    float usualHealth = 0; // that he has left in the middle of the tries; 0: he falls
    float falls = 0;       // how often he falls, 0 to 1
    int soonest = 0;       // exchanges until then
    float laterLoss = 0;   // what poison and fire may still take
    int weakenings = 0;    // that stay with him
    bool levelUp = false;  // which fills his health again
};
// He attacks from the first cell of the way, the last one is the monster's. No way: the fight is on already.
Forecast Foresee(const Game& before, const List<GridPoint>& way, const Means& means, RandomSource& random);
