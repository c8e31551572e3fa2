// A monster as a fighter.
#pragma once

#include "data/state/grid_point.h"

struct Foe {
    GridPoint Cell = {1, 1};
    int Entry = 0;      // in the board's list of monsters
    int Kind = 0;       // 0 to 10
    int Variant = 0;    // of kind 10: who it is
    int LocalLevel = 1; // within its world, 1 to 20
    int Level = 1;      // absolute
    int World = 1;      // of its picture
    int Grade = 1;      // 1 to 3, part of its name and picture
    int StatGrade = 1;  // strength; puzzle and journey board: index of the rewards
    int Health = 10;    // at 0 or below it is defeated
    int HealthMax = 10;
    int AttackBase = 1;
    int Attack = 1;      // in force
    int AttackBonus = 0; // steps of 10 percent
    int DefenceBase = 1;
    int DefenceBonus = 0;
    int Defence = 1;
    bool Poisoned = false; // takes PoisonAttackDamage when the next exchange starts
    bool IsBoss = false;   // its fall ends the level
};
