// A line in which a form answers the player, for some seconds.
#pragma once

#include "engine/base/maths.h"

#include <string>

class FormNotice {
public:
    void Say(const std::string& answer, bool refuses = true);
    // Has he read what would be lost, and presses the same button again?
    bool Insists(const std::string& warning);
    void Clear() { words.clear(); }
    void Draw(Rect place);

private:
    std::string words;
    bool refused = false;
    double saidUntil = 0;
};
