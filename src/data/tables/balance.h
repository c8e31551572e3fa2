// The numbers that decide how hard the game is. They grow with the world, and in the normal course most are
// halved.
#pragma once

#include "engine/base/containers.h"

struct Game;

struct Balance {
    // The index of each array is the world - 1.
    Array<int, 10> breakCost;        // health that breaking a wall costs
    Array<int, 10> revealHeal;       // health for each uncovered cell
    Grid<int, 10, 2> burnDamage;     // [0] the first hit, [1] each further turn
    Array<int, 10> healPotionAmount; // a fifth of it during a fight
    Array<int, 10> energyPotionAmount;
    Grid<int, 10, 3> skillCost; // energy for break, cure, strike
    Array<int, 10> spikeDamage;
    Array<int, 10> poisonTrapDamage; // health lost immediately
    Array<int, 10> strikeDamage;     // damage of the third skill
    Array<int, 30> poisonStrength;   // 3 x (world - 1) + grade - 1
};
const Balance& BalanceOf(const Game& game);
int StrengthDivisor(const Game& game); // 2: most values are halved; otherwise 1

int GradeOfLevel(int level); // 1 to 3, for a level within its world
