// How a blow looks: who strikes lunges at the other, who is hit gives way, and the last blow holds its
// breath. Blows of one exchange follow one another.
#pragma once

#include "engine/objects/ref.h"

class GameObject;

class BlowMotion {
public:
    // Returns the seconds until it lands: the time for its number. At once, and unseen, without effects.
    float Show(const Ref<GameObject>& striker, const Ref<GameObject>& struck, bool last);
    float UntilRest() const; // the last blow has landed, and everybody has seen it

private:
    float busyUntil = 0, restFrom = 0; // game time
};
