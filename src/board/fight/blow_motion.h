// Animates blows: the attacker lunges, the other one recoils, and the last blow of a fight is held for a
// moment. Blows of one exchange follow one another.
#pragma once

#include "engine/objects/ref.h"

class GameObject;

class BlowMotion {
public:
    // Returns the seconds until the blow lands, when its number should appear. Without effects it returns 0
    // and shows nothing.
    float Show(const Ref<GameObject>& striker, const Ref<GameObject>& struck, bool last);
    float UntilRest() const; // seconds until the last blow has been seen

private:
    float busyUntil = 0, restFrom = 0; // game time
};
