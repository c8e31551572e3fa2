// The monsters of boards on which they move.
#pragma once

#include "data/state/grid_point.h"
#include "engine/objects/ref.h"

class GameObject;

// A monster on the board.
struct MonsterEntry {
    Ref<GameObject> body;
    GridPoint cell;
    int kind = 0;              // 0 to 10
    int grade = 1;             // 1 to 3 by its level; part of its picture's name
    int statGrade = 1;         // campaigns and the quest: each step above 1 makes it stronger by a percentage
    int level = 1;             // absolute
    int localLevel = 1;        // within its world
    int world = 1;             // of its picture
    int state = 1;             // 0 idle, 1 alert, 2 watching, 3 chasing
    Ref<GameObject> alertMark; // plays the clips of the state
    int stateTurns = 0;        // turns left in the state
    bool readyToStrike = false; // chasing and beside the hero: opens the fight
    int tier = 0;               // colour of its strength, 0 to 3; 3 a promoted monster with better loot
    bool boss = false;
    int health = -1;           // left, -1 while not fought
    Ref<GameObject> healthBar; // hidden until it is fought
    bool masked = false;       // he takes it for coins or a wall
};

// The level within its world, 1 to 20, of monsters whose level runs on through the worlds.
inline int LevelWithinWorld(int level) {
    return level > 20 ? (level - 1) % 20 + 1 : level;
}
