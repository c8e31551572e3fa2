// The dice that hero and monsters throw in a fight. A set is a pair of dice: the first decides how strong a
// blow is, the second what else happens. All of it is constant.
#pragma once

#include "engine/base/containers.h"

#include <string>

struct DiceSet {
    int group;     // 0 to 3: colour of the dice, section of the loadout screen; later ones are better
    int heroClass; // the class that may use it, -1 every class, -2 monsters
    int faceRowA;  // row of BoardTables::DieFacesA
    int faceRowB;  // row of BoardTables::DieFacesB; for the hero's sets also the set's id
    // Won when Progress.levelsReached[unlockCounter] is greater; in the quest when the hero reaches the
    // level.
    int unlockThreshold;
    int unlockCounter;

    bool IsUnlocked() const;      // by what the progress tells
    int KindIndex() const;        // 0 shared, 1 to 5 the hero classes, 6 monsters
    std::string TextureA() const; // of each die, in textures/dice
    std::string TextureB() const;
};

namespace FirstDie { // what becomes of a blow
enum {
    Slip = 1, // -80 %
    Poor,     // -20 %
    Fair,     // -10 %
    Even,
    Good,   // +10 %
    Strong, // +20 %
    Mighty, // +50 %
    Double, // +100 %
    Dazzle, // -40 %, but the answer is weak
    Disarm, // +20 %, and the answer is weak
};
}

namespace SecondDie { // what else happens
enum Extra {
    Fierce = 1, // attack up
    Tired,      // attack down
    Guarded,    // defence up
    Open,       // defence down
    First,      // a fallen monster does not strike back
    Coins,
    Skill, // skill points
    Heal,
    Spark, // energy
    Parry, // the answer misses
    // 20 % more or less against one kind of monster
    RatBane,
    RatFear,
    BeetleBane,
    BeetleFear,
    SnakeBane,
    SnakeFear,
    LeechBane,
    LeechFear,
    GhostBane,
    GhostFear,
    Brings = GhostFear // plus an action, of Actions: the action button holds it then
};
}

namespace BoardTables {

extern const Array<DiceSet, 71> HeroDice; // by id
extern const Array<DiceSet, 26> MonsterDice;

// Codes of the faces. Second dice of monsters have only those that do something for them.
extern const Grid<int, 26, 6> DieFacesA;
extern const Grid<int, 97, 6> DieFacesB;

} // namespace BoardTables
