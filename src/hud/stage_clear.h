// A level is won: a banner, what it brings, and the ways on.
#pragma once

#include "engine/coroutine.h"
#include "engine/ref.h"

class GameObject;
class StatusPanel;

class StageClear {
public:
    explicit StageClear(StatusPanel& panel) : panel(panel) {}

    void Start();

private:
    Coroutine Run();
    void Count(); // the level on the player's way through the course
    void Reward();
    int Course() const; // its place among the counters of reached levels

    StatusPanel& panel;
    Ref<GameObject> banner;
};
