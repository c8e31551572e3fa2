// At each new level the hero chooses what grows most.
#pragma once

#include "engine/objects/ref.h"

class GameObject;
class StatusPanel;

class LevelUpChoice {
public:
    explicit LevelUpChoice(StatusPanel& panel) : panel(panel) {}

    void Offer();            // when he has gathered enough, and nothing else is going on
    void Select(int choice); // 1 health, 2 energy, 3 attack, 4 defence; pressed again it is his

private:
    void Show();
    void Confirm();

    StatusPanel& panel;
    Ref<GameObject> page;
    int selected = 0;
};
