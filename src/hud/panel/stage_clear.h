// A level is won: a banner, what it brings, and the ways on.
#pragma once

#include "engine/objects/coroutine.h"
#include "engine/objects/ref.h"

class GameObject;
class StatusPanel;

class StageClear {
public:
    explicit StageClear(StatusPanel& panel) : panel(panel) {}

    void Start();
    void Count(); // the level on the player's way through the course, once
    void RemoveBanner();

private:
    Coroutine Run();

    StatusPanel& panel;
    Ref<GameObject> banner;
    bool counted = false;
};
