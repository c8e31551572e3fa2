// The dice that hero and monsters throw in a fight. A set is a pair of dice: the first decides how strong a
// blow is, the second what else happens. All of it is constant.
#pragma once

#include "data/tables/face_catalogue.h"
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

namespace BoardTables {

extern const Array<DiceSet, 71> HeroDice; // by id
extern const Array<DiceSet, 26> MonsterDice;

// Second dice of monsters have only faces that do something for them.
extern const Grid<DieFace, 26, 6> DieFacesA;
extern const Grid<DieFace, 97, 6> DieFacesB;

// Every face that some first dice (1) or second dice (2) have, by number.
const List<DieFace>& AllFaces(int die);

} // namespace BoardTables
