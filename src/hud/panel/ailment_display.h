// Weakened and poisoned, on the panel. The board shows it on the hero's figure.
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

    void Refresh(); // as he is now

private:
    StatusPanel& panel;
};
