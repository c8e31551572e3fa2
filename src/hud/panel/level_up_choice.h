// At each new level the player chooses which of the hero's values grows most.
#pragma once

#include "engine/objects/ref.h"

class GameObject;
class StatusPanel;

class LevelUpChoice {
public:
    explicit LevelUpChoice(StatusPanel& panel) : panel(panel) {}

    bool IsDue() const;
    void Offer();            // if it is due and no panel is open
    void Select(int choice); // 1 health, 2 energy, 3 attack, 4 defence; the same one again confirms it

private:
    void Show();
    void Confirm();

    StatusPanel& panel;
    Ref<GameObject> page;
    int selected = 0;
};
