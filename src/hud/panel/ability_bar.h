// The three skills paid with energy, in the lower strip: 0 break, 1 cure, 2 strike.
#pragma once

#include "engine/base/containers.h"
#include "engine/objects/ref.h"

class GameObject;
class StatusPanel;

class AbilityBar {
public:
    explicit AbilityBar(StatusPanel& panel) : panel(panel) {}

    // Set by scenes. The markers show that a skill waits for its target; the cure has none.
    Array<Ref<GameObject>, 3> anchors, armedMarkers;

    void ShowLearned();  // shows the skill that was just learned
    void Arm(int skill); // only shows that the skill waits for its target
    void Disarm(int skill);
    void ShowCure();
    void Rebuild();
    void RefreshIcons(); // dim if the hero has too little energy for them

    void SetPickupLook(); // all books on the board show the skill that they teach

private:
    void ShowPicture(int skill);
    void ShowUse(int skill);

    StatusPanel& panel;
    Array<Ref<GameObject>, 3> pictures, effects;
};
