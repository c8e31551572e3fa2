// Effects of worn items on the hero. Taking an item off gives back exactly what putting it on gave or took.
#pragma once

#include "data/state/game.h"

#include <functional>

// Computes game.hero.bonuses and both maxima from all worn items, before ailments halve them.
void CountWorn(Game& game);

struct WornMaxima {
    int health = 0, energy = 0;
};
WornMaxima MaximaOfWorn(const Bag& bag); // as CountWorn last found them

// Every change of worn items goes through here: the items take back what they gave, and give it again if they
// are still worn. place: that of the item that changes.
void ChangeWorn(Game& game, const std::function<void()>& change, int place = 0);
// Call it after health and energy were filled up: the items have then given all they can.
void Replenish(Game& game);
void WearFromStart(Game& game); // for a new hero who keeps the items of the last one
