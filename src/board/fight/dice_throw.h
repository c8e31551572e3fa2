// The four dice on the screen: shaken in two cups and thrown into a tray, or just turned to the sides that
// were drawn.
#pragma once

#include "engine/objects/ref.h"
#include "rules/fight/die_faces.h"

class GameObject;

class DiceThrow {
public:
    // Set by scenes. dice: the hero's two, then the monster's. places: where the dice show what was thrown.
    // homes: where the hero's dice lie outside a fight.
    Array<Ref<GameObject>, 4> dice, places;
    Array<Ref<GameObject>, 2> homes;
    Array<Ref<GameObject>, 2> cups; // the hero's and the monster's

    void PutAway();
    void ShowResting();  // shows the hero's dice outside a fight, unless throws are switched off
    void ShowPictures(); // puts the faces of the hero's and the monster's dice on them

    // Call it before Shake or Show. monsterThrows: false while the monster can't strike; its dice stay
    // hidden.
    void TakeOut(bool monsterThrows);
    void Shake(); // in the cups, until Throw
    void Throw();
    ThrownSides Read() const;
    // Moves each die to its place and turns it to its side.
    void Show(const ThrownSides& sides);
    void ShowDrawn(const ThrownSides& sides); // the same, with a short shake
};
