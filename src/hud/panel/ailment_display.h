// Shows on the panel that the hero is weakened or poisoned. The board shows the same on his figure.
#pragma once

#include "engine/objects/ref.h"

class GameObject;
class KitSprite;

class AilmentDisplay {
public:
    // Set by scenes.
    Ref<GameObject> weakenedPanel, poisonedPanel;
    Ref<KitSprite> weakenedCount, poisonedCount;

    void Refresh();
};
