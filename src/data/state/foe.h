// The monster that the hero is fighting.
#pragma once

#include "data/state/monster.h"

struct Foe : MonsterNature {
    GridPoint cell = {1, 1};
    int health = 10; // at 0 or below it is defeated
    int healthMax = 10;
    int attackBase = 1;
    int attack = 1;      // with all bonuses
    int attackBonus = 0; // steps of 10 percent
    int defenceBase = 1;
    int defenceBonus = 0;
    int defence = 1;
    bool poisoned = false; // takes poisonAttackDamage when the next exchange starts
};
