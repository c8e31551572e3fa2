// What worn things do to the hero. Taking one off gives back exactly what putting it on gave or took.
#pragma once

#include "data/state/game.h"
#include "data/state/records.h"
#include "data/tables/rule_set.h"
#include "rules/bag/bag.h"

#include <functional>

// Amounts count once for each world of the thing; steps of 10 percent don't.
struct WornEffect {
    int attack = 0, defence = 0, health = 0, energy = 0;
    int attackSteps = 0, defenceSteps = 0;
    bool Hero::*flag = nullptr;
    int action = 0; // of Actions
};
const WornEffect& WornEffectOf(int item);

// All changes of what he wears go through here, for one thing may take what another one gave.
void ChangeWorn(Game& game, Bag& bag, const std::function<void()>& change);
void Replenish(Bag& bag); // the health and energy that his things have still to give, once they are off
void WearFromStart(Game& game, Bag& bag); // a new hero in the things that he kept
