// The hero falls.
#pragma once

#include "engine/objects/coroutine.h"

#include <string>

class StatusPanel;

class DefeatSequence {
public:
    explicit DefeatSequence(StatusPanel& panel) : panel(panel) {}

    void CheckHeroFall();                  // after every loss of health
    void BlameWall() { brokeWall = true; } // call it before CheckHeroFall

private:
    Coroutine Run();

    StatusPanel& panel;
    bool started = false, brokeWall = false;
    float before = 0;   // his health when he still stood
    std::string advice; // for the next time
};
