// The four dice on the screen: shaken and thrown into a tray, or turned to what was drawn.
#pragma once

#include "engine/objects/ref.h"
#include "rules/fight/die_faces.h"

class GameObject;

class DiceThrow {
public:
    // Set by scenes. First the hero's two dice, then the monster's; where they show what they have thrown;
    // and where the hero's lie while nobody fights.
    Array<Ref<GameObject>, 4> dice, places;
    Array<Ref<GameObject>, 2> homes;

    void PutAway();
    void ShowResting();  // the hero's lie ready while nobody fights, if they are thrown at all
    void ShowPictures(); // those of both sides' dice

    // The monster's stay away while it can't strike.
    void Shake(bool monsterThrows);
    void Throw();
    ThrownSides Read() const;
    // Each comes to its place and shows its side straight.
    void Show(const ThrownSides& sides, bool monsterThrows);

private:
    void TakeOut(bool monsterThrows);
};
