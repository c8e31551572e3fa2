// The fight in progress.
#pragma once

#include "data/state/grid_point.h"
#include "engine/base/containers.h"

#include <optional>

// The sides thrown, 1 to 6: the hero's two dice, then the monster's.
using ThrownSides = Array<int, 4>;

// Bonus steps from the dice for the current exchange of blows, 10 percent each.
struct FightSteps {
    int heroAttack = 0, heroDefence = 0, monsterAttack = 0, monsterDefence = 0;
};

struct Fight {
    bool on = false;          // the hero is fighting InPlay.foe
    bool firstBlow = false;   // the monster's first blow, with its bite or breath, is still to come
    List<GridPoint> way = {}; // cells that the monster still has to cross, one per exchange
    GridPoint home = {};      // the monster's cell, where it returns if nobody wins
    bool opens = true;        // the dice have not been thrown yet
    int monsterDice = 0;      // of BoardTables::MonsterDice
    FightSteps steps = {};
    std::optional<ThrownSides> landed = {}; // a throw whose blows are still to come
    float healthBefore = 0;                 // the hero's, when the fight began or was continued
};
