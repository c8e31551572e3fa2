// Runs the hero's defeat: ends the fight, then shows the title, some advice and the menu.
#pragma once

#include "engine/objects/coroutine.h"

#include <string>

class StatusPanel;

class DefeatSequence {
public:
    explicit DefeatSequence(StatusPanel& panel) : panel(panel) {}

    void CheckHeroFall(); // call it after every loss of health
    // Gives this advice instead of the usual one, which is about fights. Call it before CheckHeroFall.
    void Advise(const char* words) { advice = words; }

private:
    Coroutine Run();

    StatusPanel& panel;
    bool started = false;
    float before = 0;   // health before the last loss
    std::string advice; // what would have helped
};
