// The dice that the hero and monsters throw in a fight. A set is a pair of dice: the first decides how
// strong a blow is, the second has extra effects.
#pragma once

#include "data/tables/face_catalogue.h"
#include "engine/base/containers.h"

#include <string>

struct DiceSet {
    int group;        // 0 to 3: colour of the dice and section of the loadout screen; higher is better
    int heroClass;    // the class that may use it, -1 every class, -2 monsters
    int faceRowA;     // row of BoardTables::DieFacesA
    int faceRowB;     // row of BoardTables::DieFacesB; for the hero's sets also the set's id
    int unlockLevel;  // wins the set: a board of the course, in the quest the level of the hero
    int unlockCourse; // one of Courses

    bool IsUnlocked() const;      // by the player's progress
    int KindIndex() const;        // 0 shared, 1 to 5 the hero classes, 6 monsters
    std::string TextureA() const; // in textures/dice
    std::string TextureB() const;
};

namespace BoardTables {

extern const Array<DiceSet, 71> HeroDice; // by id
extern const Array<DiceSet, 26> MonsterDice;

// The second dice of monsters only have faces that can help a monster.
extern const Grid<DieFace, 26, 6> DieFacesA;
extern const Grid<DieFace, 97, 6> DieFacesB;

// All different faces on first dice (`die` 1) or second dice (`die` 2), by number.
const List<DieFace>& AllFaces(int die);

} // namespace BoardTables
