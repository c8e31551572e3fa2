// Runs the hero's defeat: ends the fight, then shows the title, some advice and the menu.
#pragma once

#include "engine/objects/coroutine.h"

#include <string>

class StatusPanel;

class DefeatSequence {
public:
    explicit DefeatSequence(StatusPanel& panel) : panel(panel) {}

    void CheckHeroFall();                                // call it after every loss of health
    const std::string& Advice() const { return advice; } // empty: the hero is alive

private:
    Coroutine Run();

    StatusPanel& panel;
    bool started = false;
    float before = 0; // health before the last loss
    std::string advice;
};
