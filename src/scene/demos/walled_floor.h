// A flat floor with boxes, for figures that walk through space.
#pragma once

#include "engine/base/containers.h"
#include "engine/objects/game_object.h"

class WalledFloor : public Component {
public:
    List<Ref<GameObject>> boxes; // upright; their size is their scale

    // Moves a walker until something is in the way. True: he stands on something afterwards.
    bool Move(Vector3& place, Vector3 movement) const;
};
