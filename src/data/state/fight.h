// The fight in progress.
#pragma once

#include "data/state/grid_point.h"
#include "engine/base/containers.h"

// Bonus steps that the dice gave for the exchange in progress, 10 percent each.
struct FightSteps {
    int heroAttack = 0, heroDefence = 0, monsterAttack = 0, monsterDefence = 0;
};

struct Fight {
    bool on = false;          // somebody is engaged: InPlay.foe
    bool firstBlow = false;   // of the monster, with its bite or breath, is still to come
    List<GridPoint> way = {}; // it comes nearer over these, one cell an exchange; the next one first
    GridPoint home = {};      // where it stands again when nobody wins
    bool opens = true;        // the first throw is still to come
    int monsterDice = 0;      // of BoardTables::MonsterDice
    FightSteps steps = {};
};
