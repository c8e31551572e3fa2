// How a fight would end: the game's own rules tried out, with drawn dice several times.
#pragma once

#include "data/state/game_state.h"
#include "engine/base/random.h"

struct Forecast {
    float usualHealth = 0; // that he has left in the middle of the tries; 0: he falls
    float falls = 0;       // how often he falls, 0 to 1
    int soonest = 0;       // exchanges until then
    float laterLoss = 0;   // what poison and fire may still take
    int weakenings = 0;    // that stay with him
    bool levelUp = false;  // which fills his health again
};

// Without dice. With strikes he uses that skill in each turn.
Forecast ForeseePlainFight(const Game& before, const List<GridPoint>& way, float health, bool strikes);

// Health that he can regain while he still burns or has poison in his blood.
struct Remedies {
    float health = 0;
    int turns = 0; // until the first of it
};

// With dice: one that he begins from a cell in this way's line, or the one that is on already.
struct DicePlan {
    List<GridPoint> way = {}; // his cell first, the monster last; empty: the fight is on
    int opening = 0;          // of Actions, the place of a strike for the first throw
    bool strikes = false;     // with the energy that he has
    bool potions = false;     // too, when the next blow may be the last
    Remedies remedies = {};
};
bool NeedsPotion(const Game& game); // in the fight
Forecast ForeseeDiceFight(const Game& before, const DicePlan& plan, float health, RandomSource& random);
