// The dice that hero and monsters throw in a fight. A set is a pair of dice: the first decides how strong a
// blow is, the second what else happens. All of it is constant.
#pragma once

#include "engine/base/containers.h"

#include <string>

struct DiceSet {
    int Group;           // 0 to 3: colour of the dice, section of the loadout screen; later ones are better
    int HeroClass;       // the class that may use it, -1 every class, -2 monsters
    int FaceRowA;        // row of BoardTables::DieFacesA
    int FaceRowB;        // row of BoardTables::DieFacesB; for the hero's sets also the set's id
    int UnlockThreshold; // won when GameState.LevelsReached[UnlockCounter] is greater
    int UnlockCounter;

    bool IsUnlocked() const;
    int KindIndex() const;        // 0 shared, 1 to 5 the hero classes, 6 monsters
    std::string KindText() const; // the same for the player
    std::string TextureA() const; // of each die, in textures/dice
    std::string TextureB() const;
};

namespace BoardTables {

extern const Array<DiceSet, 71> HeroDice; // by id
extern const Array<DiceSet, 26> MonsterDice;

// Codes of the faces. First dice 1 to 10; second dice 1 to 40, of monsters only those that do something for
// them.
extern const Grid<int, 26, 6> DieFacesA;
extern const Grid<int, 97, 6> DieFacesB;

} // namespace BoardTables
