// A monster as a fighter.
#pragma once

#include "data/state/grid_point.h"

struct Foe {
    GridPoint cell = {1, 1};
    int entry = 0;      // in the board's list of monsters
    int kind = 0;       // 0 to 10
    int variant = 0;    // of kind 10: who it is
    int localLevel = 1; // within its world, 1 to 20
    int level = 1;      // absolute
    int world = 1;      // of its picture
    int grade = 1;      // 1 to 3, part of its name and picture
    int statGrade = 1;  // strength; puzzle and journey board: index of the rewards
    int health = 10;    // at 0 or below it is defeated
    int healthMax = 10;
    int attackBase = 1;
    int attack = 1;      // in force
    int attackBonus = 0; // steps of 10 percent
    int defenceBase = 1;
    int defenceBonus = 0;
    int defence = 1;
    bool poisoned = false; // takes poisonAttackDamage when the next exchange starts
    bool isBoss = false;   // its fall ends the level
};
