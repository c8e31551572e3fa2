// A level floor with boxes on it, for somebody who walks through space.
#pragma once

#include "engine/base/containers.h"
#include "engine/objects/game_object.h"

class WalledFloor : public Component {
public:
    List<Ref<GameObject>> boxes; // upright, as large as their scale

    // Moves a walker as far as nothing is in the way. True when he stands on something afterwards.
    bool Move(Vector3& place, Vector3 movement) const;
};
