// Runs the victory on a board: shows the banner, the awards and the menu.
#pragma once

#include "engine/objects/coroutine.h"
#include "engine/objects/ref.h"

class GameObject;
class StatusPanel;

class StageClear {
public:
    explicit StageClear(StatusPanel& panel) : panel(panel) {}

    void Start();
    void Count(); // adds the victory to the player's progress, only once
    void RemoveBanner();

private:
    Coroutine Run();

    StatusPanel& panel;
    Ref<GameObject> banner;
    bool counted = false;
};
