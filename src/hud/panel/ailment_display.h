// Shows on the panel that the hero is weakened or poisoned. The board shows the same on his figure.
#pragma once

#include "engine/objects/ref.h"

class GameObject;
class KitSprite;
class StatusPanel;

class AilmentDisplay {
public:
    explicit AilmentDisplay(StatusPanel& panel) : panel(panel) {}

    // Set by scenes.
    Ref<GameObject> weakenedPanel, poisonedPanel;
    Ref<KitSprite> weakenedCount, poisonedCount;

    void Refresh();

private:
    StatusPanel& panel;
};
