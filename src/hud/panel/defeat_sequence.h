// The hero falls.
#pragma once

#include "engine/objects/coroutine.h"

#include <string>

class StatusPanel;

class DefeatSequence {
public:
    explicit DefeatSequence(StatusPanel& panel) : panel(panel) {}

    void CheckHeroFall(); // after every loss of health

private:
    Coroutine Run();

    StatusPanel& panel;
    bool started = false;
    std::string advice; // for the next time
};
