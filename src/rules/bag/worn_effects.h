// What worn things do to the hero. Taking one off gives back exactly what putting it on gave or took.
#pragma once

#include "data/state/game.h"

#include <functional>

// What his things do all together: game.hero.gifts, and the maxima without what ails him.
void CountWorn(Game& game);

struct WornMaxima {
    int health = 0, energy = 0;
};
WornMaxima MaximaOfWorn(const Bag& bag); // as they were counted last

// All changes of what he wears go through here: things take back what they gave, and give it again if he
// still wears them. The place is that of the one he takes off, if any.
void ChangeWorn(Game& game, const std::function<void()>& change, int place = 0);
void Replenish(Game& game);     // the things of a hero who is well have given all that they can
void WearFromStart(Game& game); // a new hero in the things that he kept
